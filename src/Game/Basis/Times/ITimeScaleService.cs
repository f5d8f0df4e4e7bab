namespace Korrin.Infrastructure;

/// The only service that sets how fast game time runs.
public interface ITimeScaleService
{
    /// Raised after every sudden change, and at the end of every gradual one.
    event Action? OnTimeScaleChanged;
    void ResetTimeScale();

    /// The change takes so many real seconds, and stops halfway when the condition holds.
    void ResetTimeScale(float unfreezeDuration, Func<bool>? cancellationToken = null);
    void SetTimeScale(float freezeDuration, float timeScaleTarget, Func<bool>? cancellationToken = null);
}
