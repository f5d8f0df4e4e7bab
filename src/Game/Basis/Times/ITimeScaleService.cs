namespace Korrin.Infrastructure;

/// The only service that sets how fast game time runs.
public interface ITimeScaleService
{
    /// Raised after every sudden change, and at the end of every gradual one.
    event Action? OnTimeScaleChanged;

    /// Returns at once to the speed from before the last change: slow motions and pauses are stacked.
    void ResetTimeScale();

    /// Returns to the speed from before the last change, within this many real seconds. It stops halfway when the condition holds.
    void ResetTimeScale(float unfreezeDuration, Func<bool>? cancellationToken = null);
    void SetTimeScale(float freezeDuration, float timeScaleTarget, Func<bool>? cancellationToken = null);
}
