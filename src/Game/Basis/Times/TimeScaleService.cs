using R3;

namespace Korrin.Infrastructure;

/// Slow motions and pauses are stacked: when one ends, the one below it is in force again.
public sealed class TimeScaleService : ITimeScaleService, IPauseService, IDisposable
{
    private readonly IDefaultTimeScaleProvider _defaultTimeScaleProvider;
    private readonly CoroutineContainer _timeScaleRoutine = new();
    private readonly Stack<float> _timeScales = new();
    private readonly HashSet<Type> _pauseRequesters = [];
    private readonly IDisposable _defaultChanged;
    private float _previousValue;

    public TimeScaleService(IDefaultTimeScaleProvider defaultTimeScaleProvider)
    {
        AssertUtils.NotNull(defaultTimeScaleProvider, nameof(defaultTimeScaleProvider));
        _defaultTimeScaleProvider = defaultTimeScaleProvider;
        _previousValue = defaultTimeScaleProvider.DefaultTimeScale.Value;
        _defaultChanged = defaultTimeScaleProvider.DefaultTimeScale.Subscribe(_ => ResetTimeScale());
    }

    public event Action? OnTimeScaleChanged;

    public void ResetTimeScale() => SetNow(Pop());

    public void ResetTimeScale(float unfreezeDuration, Func<bool>? cancellationToken = null) =>
        _timeScaleRoutine.Start(Ease(unfreezeDuration, Pop(), cancellationToken));

    public void SetTimeScale(float freezeDuration, float timeScaleTarget, Func<bool>? cancellationToken = null)
    {
        Push(timeScaleTarget);
        _timeScaleRoutine.Start(Ease(freezeDuration, timeScaleTarget, cancellationToken));
    }

    public void RequestPause(Type requesterType)
    {
        _pauseRequesters.Add(requesterType);
        if (_previousValue == 0)
            return;
        Push(0);
        SetNow(0);
    }

    public void ReleasePauseRequest(Type requesterType)
    {
        _pauseRequesters.Remove(requesterType);
        if (_pauseRequesters.Count == 0)
            ResetTimeScale();
    }

    public void Dispose()
    {
        _defaultChanged.Dispose();
        _timeScaleRoutine.Stop();
    }

    private void SetNow(float scale)
    {
        _timeScaleRoutine.Stop();
        Clock.Scale = scale;
        OnTimeScaleChanged?.Invoke();
    }

    private void Push(float value)
    {
        _timeScales.Push(_previousValue);
        _previousValue = value;
    }

    private float Pop() => _previousValue = _timeScales.TryPop(out var saved) ? saved : _defaultTimeScaleProvider.DefaultTimeScale.Value;

    private Routine Ease(float duration, float target, Func<bool>? isCancelled)
    {
        var elapsed = 0f;
        var start = Clock.Scale;
        while (elapsed <= duration && isCancelled?.Invoke() != true)
        {
            yield return Wait.Frame;
            elapsed += Clock.RealDelta;
            Clock.Scale = float.Lerp(start, target, duration <= 0 ? 1 : (elapsed / duration).Clamped01);
        }
        OnTimeScaleChanged?.Invoke();
    }
}
