namespace Korrin.Cheats;

/// A set of options for the panel: its properties and methods that are marked as such.
public interface ICheatOptions
{
    /// Off: only who asks for the panel at the start sees it.
    bool IsEnabled => true;
}
