/*
 * Plays a list of steps in order. StartStep listens to one step and starts it; when that step
 * ends, StepEnded either goes to the next index or raises OnFailed. An index past the last step
 * means success. Separately, any progress change in a step makes CountProgress work out the total
 * again.
 */
using R3;

namespace Korrin.World;

/// A short test of reactions. The steps follow one another, and the first failure ends it.
public interface IQuickTimeEvent : IDisposable
{
    event Action? OnComplete;
    event Action? OnFailed;

    /// From 0 to 1 over all steps that count.
    ReadOnlyReactiveProperty<float> Progress { get; }
    void Start();
    void Stop();
}

/// Settings of a step. Each kind has its own record.
public interface IQuickTimeEventStepConfiguration;

public interface IQuickTimeEventConfiguration
{
    IReadOnlyList<IQuickTimeEventStepConfiguration> Sequence { get; }
}

public sealed class QuickTimeEventConfiguration : Asset, IQuickTimeEventConfiguration
{
    public IReadOnlyList<IQuickTimeEventStepConfiguration> Steps { get; init; } = [];

    IReadOnlyList<IQuickTimeEventStepConfiguration> IQuickTimeEventConfiguration.Sequence => Steps;
}

public sealed class QuickTimeEvent : IQuickTimeEvent
{
    private readonly IReadOnlyList<IQuickTimeEventStep> _steps;
    private readonly ReactiveProperty<float> _progress = new();
    private readonly List<IDisposable> _listeners = [];
    private readonly float _maxProgress;
    private IQuickTimeEventStep? _current;
    private int _index;

    public QuickTimeEvent(IReadOnlyList<IQuickTimeEventStep> steps)
    {
        _steps = steps;
        // Must be set before the subscriptions below, which call CountProgress at once with the
        // present values. It is read only here, so the Impact of a step must not change later.
        _maxProgress = steps.Sum(step => step.Impact);
        foreach (var step in steps)
            _listeners.Add(step.Progress.Subscribe(_ => CountProgress()));
    }

    public event Action? OnComplete;
    public event Action? OnFailed;

    public ReadOnlyReactiveProperty<float> Progress => _progress;

    public void Start() => StartStep(0);

    /// Stops all steps, including the completed ones: their buttons may still be visible.
    public void Stop()
    {
        _current?.OnComplete -= StepEnded;
        _current = null;
        // After a success the index equals the number of steps, hence the second limit. Before
        // Start it is 0, so the first step must bear a Stop without a Start.
        for (var i = 0; i <= _index && i < _steps.Count; i++)
            _steps[i].Stop();
    }

    /// <summary>
    /// Ends only the progress reports. A running step goes on unless Stop is called.
    /// </summary>
    public void Dispose()
    {
        foreach (var listener in _listeners)
            listener.Dispose();
        _listeners.Clear();
        _progress.Dispose();
    }

    private void StartStep(int index)
    {
        _index = index;
        // An empty list completes inside Start, so listeners must be attached before that call.
        if (index >= _steps.Count)
        {
            OnComplete?.Invoke();
            return;
        }
        _current = _steps[index];
        // Attached before Start, because a step may end within it.
        _current.OnComplete += StepEnded;
        _current.Start();
    }

    private void StepEnded()
    {
        var step = _current!;
        // Steps are used again when the event restarts; a handler left here would then run twice.
        step.OnComplete -= StepEnded;
        _current = null;
        if (step.State == QuickTimeEventStepState.Complete)
            StartStep(_index + 1);
        else if (step.State == QuickTimeEventStepState.Failed)
            OnFailed?.Invoke();
    }

    private void CountProgress()
    {
        var sum = 0f;
        foreach (var step in _steps)
            sum += step.Impact * step.Progress.CurrentValue;
        // Two buttons of weight 1, one full and one at 0.5, give 1.5 / 2 = 0.75. If no step has
        // weight, the result stays 0.
        _progress.Value = _maxProgress > 0 ? sum / _maxProgress : 0;
    }
}
