namespace Korrin.Infrastructure;

/// The only service that sets how fast game time runs.
public interface ITimeScaleService
{
    /// Raised after every sudden change, and at the end of every gradual one.
    event Action? OnTimeScaleChanged;

    /// The speed of a passing moment, such as a blow that lands. It covers all slow motions, but never a pause. Null ends the moment, and
    /// so does the next sudden change.
    float? Moment { set; }

    /// Returns at once to the speed from before the last slow motion: they are stacked.
    void ResetTimeScale();

    /// Returns to the speed from before the last slow motion, within this many real seconds. It stops halfway when the condition holds.
    void ResetTimeScale(float unfreezeDuration, Func<bool>? cancellationToken = null);
    void SetTimeScale(float freezeDuration, float timeScaleTarget, Func<bool>? cancellationToken = null);
}
