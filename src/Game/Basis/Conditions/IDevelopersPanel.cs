namespace Korrin.Missions;

/// The panel of the game's developers.
public interface IDevelopersPanel
{
    /// True in runs that have the panel; players start without.
    bool IsOffered { get; }
}
