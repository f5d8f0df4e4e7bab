/*
 * Carries one step from start to end. Start sets the state to Running and calls OnStart; the
 * subclass later calls CompleteStep or FailStep, and both raise OnComplete through End. Progress
 * changes only through Report.
 */
using R3;

namespace Korrin.World;

public enum QuickTimeEventStepState
{
    /// <summary>
    /// The default value, so a step that has not been started reads as Running too.
    /// </summary>
    Running,
    Complete,
    Failed,
}

public interface IQuickTimeEventStep
{
    QuickTimeEventStepState State { get; }

    /// The step's weight in the total progress.
    float Impact { get; }
    ReadOnlyReactiveProperty<float> Progress { get; }

    /// Raised when the step has ended, with success or not; see its state.
    event Action? OnComplete;
    void Start();
    void Stop();
}

public abstract class AbstractQteStep<TConfig>(TConfig config) : IQuickTimeEventStep
    where TConfig : IQuickTimeEventStepConfiguration
{
    private readonly ReactiveProperty<float> _progress = new();

    public event Action? OnComplete;

    public QuickTimeEventStepState State { get; private set; }
    public virtual float Impact => 0;
    public ReadOnlyReactiveProperty<float> Progress => _progress;

    protected TConfig Config => config;

    public void Start()
    {
        State = QuickTimeEventStepState.Running;
        OnStart();
    }

    /// <summary>
    /// Leaves State as it is and raises no event by itself.
    /// </summary>
    public void Stop() => OnStop();

    protected abstract void OnStart();
    protected abstract void OnStop();

    protected void Report(float progress) => _progress.Value = progress;

    protected void CompleteStep() => End(QuickTimeEventStepState.Complete);

    protected void FailStep() => End(QuickTimeEventStepState.Failed);

    private void End(QuickTimeEventStepState state)
    {
        // Set before the event, because listeners such as QuickTimeEvent.StepEnded read it to tell
        // success from failure.
        State = state;
        OnComplete?.Invoke();
    }
}
