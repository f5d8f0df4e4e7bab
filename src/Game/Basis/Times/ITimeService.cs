namespace Korrin.Infrastructure;

/// How long the player has played.
public interface ITimeService
{
    /// Seconds of game time in all runs.
    double GlobalPlaytime { get; }

    /// Seconds of real time since the login, without pauses.
    int UnscaledSessionPlaytime { get; }
}
