namespace Korrin.Common.Metagame.Entities;

/// A countdown that goes on while the game is closed.
public interface ITimer
{
    bool IsExpired { get; }
    bool IsStarted { get; }
    void Start(TimeSpan duration);

    /// Below zero once it has passed.
    TimeSpan RemainingTime { get; }

    /// 1 at the end.
    float Progress { get; }
}
