namespace Korrin.Cheats;

/// A set of options for the panel: its properties and methods that are marked as such.
public interface ICheatOptions
{
    /// When false, the set is only listed if the panel was asked for at the start.
    bool IsEnabled => true;
}
