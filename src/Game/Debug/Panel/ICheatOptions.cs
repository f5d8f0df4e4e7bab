namespace Korrin.Cheats;

/// A set of options for the panel: its properties and methods that are marked as such.
public interface ICheatOptions
{
    /// While it is off, only developers who ask for the panel at the start see the set.
    bool IsEnabled => true;
}
