namespace Korrin.Common.Metagame.Entities;

/// A countdown that goes on while the game is closed.
public interface ITimer
{
    bool IsExpired { get; }
    bool IsStarted { get; }
    void Start(TimeSpan duration);

    /// The time that is left; below zero once the timer is over.
    TimeSpan RemainingTime { get; }

    /// The share of the time that is gone: 1 at the end.
    float Progress { get; }
}
