using R3;

namespace Korrin.Infrastructure;

/// Slow motions are stacked: when one ends, the one below it is in force again. Pauses are counted apart from them: while anybody asks for
/// one the game stands still, whatever slow motion begins or ends meanwhile.
public sealed class TimeScaleService : ITimeScaleService, IPauseService, IDisposable
{
    private readonly IDefaultTimeScaleProvider _defaultTimeScaleProvider;
    private readonly CoroutineContainer _timeScaleRoutine = new();
    private readonly Stack<float> _slowMotions = new();
    private readonly HashSet<Type> _pauseRequesters = [];
    private readonly IDisposable _defaultChanged;

    /// The speed without pause and moment. It follows the uppermost slow motion, gradually while that begins.
    private float _speed = 1;
    private float? _moment;

    public TimeScaleService(IDefaultTimeScaleProvider defaultTimeScaleProvider)
    {
        AssertUtils.NotNull(defaultTimeScaleProvider, nameof(defaultTimeScaleProvider));
        _defaultTimeScaleProvider = defaultTimeScaleProvider;
        _defaultChanged = defaultTimeScaleProvider.DefaultTimeScale.Subscribe(_ => ResetTimeScale());
    }

    public event Action? OnTimeScaleChanged;

    public float? Moment
    {
        set
        {
            _moment = value;
            Apply();
        }
    }

    private float Wanted => _slowMotions.TryPeek(out var scale) ? scale : _defaultTimeScaleProvider.DefaultTimeScale.Value;

    public void ResetTimeScale()
    {
        _slowMotions.TryPop(out _);
        Settle();
    }

    public void ResetTimeScale(float unfreezeDuration, Func<bool>? cancellationToken = null)
    {
        _slowMotions.TryPop(out _);
        _timeScaleRoutine.Start(Ease(unfreezeDuration, Wanted, cancellationToken));
    }

    public void SetTimeScale(float freezeDuration, float timeScaleTarget, Func<bool>? cancellationToken = null)
    {
        _slowMotions.Push(timeScaleTarget);
        _timeScaleRoutine.Start(Ease(freezeDuration, timeScaleTarget, cancellationToken));
    }

    public void RequestPause(Type requesterType)
    {
        if (_pauseRequesters.Add(requesterType) && _pauseRequesters.Count == 1)
            Settle();
    }

    public void ReleasePauseRequest(Type requesterType)
    {
        if (_pauseRequesters.Remove(requesterType) && _pauseRequesters.Count == 0)
            Settle();
    }

    public void Dispose()
    {
        _defaultChanged.Dispose();
        _timeScaleRoutine.Stop();
    }

    /// Ends whatever changes the speed gradually or for a moment.
    private void Settle()
    {
        _timeScaleRoutine.Stop();
        _moment = null;
        _speed = Wanted;
        Apply();
        OnTimeScaleChanged?.Invoke();
    }

    private void Apply() => Clock.Scale = _pauseRequesters.Count > 0 ? 0 : _moment ?? _speed;

    private Routine Ease(float duration, float target, Func<bool>? isCancelled)
    {
        var elapsed = 0f;
        var start = _moment ?? _speed;
        while (elapsed <= duration && isCancelled?.Invoke() != true)
        {
            yield return Wait.Frame;
            elapsed += Clock.RealDelta;
            _speed = float.Lerp(start, target, duration <= 0 ? 1 : (elapsed / duration).Clamped01);
            Apply();
        }
        OnTimeScaleChanged?.Invoke();
    }
}
