namespace Korrin.Infrastructure;

/// Whether the player watches: a scene, or a talk to which the camera has come.
public interface IWatchedScenes
{
    bool IsScene { get; }
    bool IsTalk { get; }
}
