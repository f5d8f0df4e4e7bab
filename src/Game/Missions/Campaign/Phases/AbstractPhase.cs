using R3;

namespace Korrin.Missions.Campaign;

/// The common part of all phases. A derived class defines what is prepared, what happens on entering, and how the phase ends.
public abstract class AbstractPhase<T>(T config) : IPhase
    where T : class, IPhaseConfig
{
    private static readonly Dictionary<string, object> NoValues = [];

    private readonly ReactiveProperty<float> _progress = new();
    private double _startTime;
    private double _stopTime;
    private bool _isEntered;

    public event Action? OnComplete;

    public virtual float ImpactToProgress => 1;
    public bool AsksNothing => State == MissionState.CompleteWithSuccess || State != MissionState.CompleteWithFail && RunsByItself;
    public MissionState State { get; private set; }
    public ReadOnlyReactiveProperty<float> Progress => _progress;
    public PhaseDetails Details =>
        new(
            TrackDetails,
            Name,
            (long)((_isEntered ? Clock.RealNow : _stopTime) * 1000 - _startTime * 1000),
            State,
            [.. NestedDetails.Where(nested => nested.TrackDetails)],
            GetPhaseDetails()
        );
    public virtual FailMissionStageReason? FailReason => null;

    /// Whether the player has nothing to do in the phase, or has done everything although it is still running.
    protected virtual bool RunsByItself => false;

    protected T Config => config;
    protected virtual string Name => GetType().Name;
    protected virtual bool TrackDetails => true;
    protected virtual IEnumerable<PhaseDetails> NestedDetails => [];

    /// The state of a phase that its owner exits before it has completed.
    protected virtual MissionState StateWhenBrokenOff => MissionState.InProgress;

    public Routine Prepare()
    {
        yield return Wait.For(OnPrepare());
        State = MissionState.Prepared;
    }

    public void Enter()
    {
        _startTime = Clock.RealNow;
        _isEntered = true;
        State = MissionState.InProgress;
        OnEnter();
    }

    public void Exit()
    {
        if (!_isEntered)
            return;
        _stopTime = Clock.RealNow;
        _isEntered = false;
        OnExit();
        if (State == MissionState.InProgress)
            State = StateWhenBrokenOff;
    }

    public Routine Clear()
    {
        Exit();
        yield return Wait.For(OnClear());
        State = MissionState.Initialization;
    }

    public override string ToString() => GetType().Name;

    protected virtual Routine OnPrepare()
    {
        yield break;
    }

    protected abstract void OnEnter();

    protected virtual void OnExit() { }

    protected virtual Routine OnClear()
    {
        yield break;
    }

    /// Further values for reports about the phase, by name.
    protected virtual IReadOnlyDictionary<string, object> GetPhaseDetails() => NoValues;

    /// Lets the phase's time begin now, for one that is entered long before anything happens.
    protected void RestartTime() => _startTime = Clock.RealNow;

    protected void SetProgress(float progress) => _progress.Value = progress;

    /// Completes the phase once. After the exit it does nothing.
    protected void Complete(bool success = true)
    {
        if (!_isEntered || State != MissionState.InProgress)
            return;
        State = success ? MissionState.CompleteWithSuccess : MissionState.CompleteWithFail;
        OnComplete?.Invoke();
    }
}

/// A phase that does its work when it is entered. If another phase ends first, this one still counts as successful.
public abstract class FunctionPhase<T>(T config) : AbstractPhase<T>(config)
    where T : class, IPhaseConfig
{
    public override float ImpactToProgress => 0;
    protected override bool TrackDetails => false;
    protected override MissionState StateWhenBrokenOff => MissionState.CompleteWithSuccess;
}
