/*
 * Measures a span of time from a start moment and a duration, both held in the TimerState it is
 * given, so changes made here show in that object. Nothing ticks: remaining time, progress and
 * expiry are worked out from the clock at each read. A start time of DateTime.MinValue means that
 * the timer is stopped.
 */
namespace Korrin.Common.Metagame.Entities;

public sealed class Timer : ITimer
{
    private const string Negative = "The value can't be negative";

    private readonly TimerState _state;
    private readonly IDateTimeProvider _dateTimeProvider;

    public Timer(TimerState state, IDateTimeProvider dateTimeProvider)
    {
        AssertUtils.NotNull(state, nameof(state));
        AssertUtils.NotNull(dateTimeProvider, nameof(dateTimeProvider));
        if (state.Duration < TimeSpan.Zero)
            throw new ArgumentException(Negative, nameof(Duration));
        _state = state;
        _dateTimeProvider = dateTimeProvider;
    }

    /// <summary>
    /// A stopped timer is never expired, although its remaining time lies far below zero.
    /// </summary>
    public bool IsExpired => IsStarted && RemainingTime <= TimeSpan.Zero;
    public bool IsStarted => StartTime > DateTime.MinValue;
    public DateTime StartTime => _state.StartTime;
    public TimeSpan Duration => _state.Duration;
    public DateTime FinishTime => StartTime + Duration;
    /// <summary>
    /// Turns negative once the finish time has passed.
    /// </summary>
    public TimeSpan RemainingTime => FinishTime - _dateTimeProvider.UtcNow;
    /// <summary>
    /// With 10 s in all and 4 s left this is 1 - 0.4 = 0.6. The upper limit of 1 holds it there
    /// after the finish, when the remaining time is negative.
    /// </summary>
    public float Progress => Math.Min(1 - (float)(RemainingTime.TotalMilliseconds / Duration.TotalMilliseconds), 1);

    public void Start(TimeSpan duration) => Restart(duration);

    public void Restart(TimeSpan duration)
    {
        if (duration < TimeSpan.Zero)
            throw new ArgumentException(Negative, nameof(duration));
        _state.StartTime = _dateTimeProvider.UtcNow;
        _state.Duration = duration;
    }

    public void Stop()
    {
        _state.StartTime = DateTime.MinValue;
        _state.Duration = TimeSpan.Zero;
    }

    /// Takes so much off the duration.
    public void ChangeDuration(TimeSpan value) => _state.Duration = Duration > value ? Duration - value : TimeSpan.Zero;
}
