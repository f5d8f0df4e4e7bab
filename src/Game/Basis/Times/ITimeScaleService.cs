namespace Korrin.Infrastructure;

/// The only one who sets how fast game time runs.
public interface ITimeScaleService
{
    /// Told after every sudden change, and at the end of every slow one.
    event Action? OnTimeScaleChanged;
    void ResetTimeScale();

    /// The change takes so many real seconds, and stops on the way when the condition holds.
    void ResetTimeScale(float unfreezeDuration, Func<bool>? cancellationToken = null);
    void SetTimeScale(float freezeDuration, float timeScaleTarget, Func<bool>? cancellationToken = null);
}
