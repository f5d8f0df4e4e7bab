namespace Korrin.Missions;

/// The panel of those who work on the game.
public interface IDevelopersPanel
{
    /// True in runs that have the panel; players start without.
    bool IsOffered { get; }
}
