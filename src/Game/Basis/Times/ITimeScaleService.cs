namespace Korrin.Infrastructure;

/// The only one who sets how fast game time runs.
public interface ITimeScaleService
{
    /// After every change at once, and at the end of every slow one.
    event Action? OnTimeScaleChanged;
    void ResetTimeScale();

    /// Seconds of real time; stops on the way when the condition holds.
    void ResetTimeScale(float unfreezeDuration, Func<bool>? cancellationToken = null);
    void SetTimeScale(float freezeDuration, float timeScaleTarget, Func<bool>? cancellationToken = null);
}
