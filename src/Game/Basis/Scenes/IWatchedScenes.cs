namespace Korrin.Infrastructure;

public interface IWatchedScenes
{
    /// Whether the player is watching a cutscene, or a talk that the camera shows.
    bool IsWatching { get; }
}
