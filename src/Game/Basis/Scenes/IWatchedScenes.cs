namespace Korrin.Infrastructure;

public interface IWatchedScenes
{
    /// Whether the player watches: a scene, or a talk to which the camera has come.
    bool IsWatching { get; }
}
