namespace Korrin.Missions.Campaign;

/// Contains other phases. Its progress is their average.
public abstract class CompositePhase<T>(T config, IReadOnlyList<IPhaseConfig> children, IPhaseFactory factory) : AbstractPhase<T>(config)
    where T : class, IPhaseConfig
{
    private readonly List<IDisposable> _listeners = [];

    protected List<IPhase> Phases { get; } = [];
    protected override bool RunsByItself => Phases.Count > 0 && Phases.TrueForAll(phase => phase.AsksNothing);
    protected override IEnumerable<PhaseDetails> NestedDetails => Phases.Select(phase => phase.Details);

    /// The reason of the phase that was lost; when only the time is up there is none.
    public override FailMissionStageReason? FailReason => Phases.Find(phase => phase.State == MissionState.CompleteWithFail)?.FailReason;

    /// Prepares the phases one after another. Phases without an implementation are skipped.
    protected override Routine OnPrepare()
    {
        Phases.AddRange(children.Select(factory.Build).OfType<IPhase>());
        foreach (var phase in Phases)
            yield return Wait.For(phase.Prepare());
        foreach (var phase in Phases)
            _listeners.Add(R3.ObservableSubscribeExtensions.Subscribe(phase.Progress, _ => SetProgress(Measure())));
    }

    protected override Routine OnClear()
    {
        _listeners.ForEach(listener => listener.Dispose());
        _listeners.Clear();
        IPhase[] made = [.. Phases];
        Phases.Clear();
        foreach (var phase in made)
            yield return Wait.For(phase.Clear());
    }

    protected virtual float Measure() =>
        Phases.Sum(phase => phase.ImpactToProgress) is var all and > 0
            ? Phases.Sum(phase => phase.Progress.CurrentValue * phase.ImpactToProgress) / all
            : 0;

    protected bool HasWon(IPhase phase) => phase.State == MissionState.CompleteWithSuccess;
}

public sealed record SequenceOfPhasesPhaseConfig(IReadOnlyList<IPhaseConfig> Sequence) : IPhaseConfig;

/// Runs phases one after another, also after a phase that failed.
public sealed class SequenceOfPhasesPhase : CompositePhase<SequenceOfPhasesPhaseConfig>
{
    private readonly PhaseRow _row;

    public SequenceOfPhasesPhase(SequenceOfPhasesPhaseConfig config, IPhaseFactory factory)
        : base(config, config.Sequence, factory) => _row = new(_ => true, () => Complete(Phases.TrueForAll(HasWon)));

    protected override void OnEnter() => _row.Start(Phases);

    protected override void OnExit() => _row.Stop();
}

public sealed record NonLoosePhasesQueuePhaseConfig(IReadOnlyList<IPhaseConfig> Actions) : IPhaseConfig;

/// Runs phases one after another. If one fails, all start again, so that this phase cannot fail.
public sealed class NonLoosePhasesQueuePhase : CompositePhase<NonLoosePhasesQueuePhaseConfig>
{
    private const float NewsSeconds = 2.5f;

    private readonly IUiNotificationService _notifications;
    private readonly CoroutineContainer _restart = new();
    private readonly PhaseRow _row;

    public NonLoosePhasesQueuePhase(NonLoosePhasesQueuePhaseConfig config, IPhaseFactory factory, IUiNotificationService notifications)
        : base(config, config.Actions, factory)
    {
        _notifications = notifications;
        _row = new(GoOn, () => Complete());
    }

    protected override void OnEnter() => _row.Start(Phases);

    protected override void OnExit()
    {
        _restart.Stop();
        _row.Stop();
    }

    private bool GoOn(IPhase over)
    {
        if (over.State != MissionState.CompleteWithFail)
            return true;
        _restart.Start(BeginAnew(over.FailReason));
        return false;
    }

    private Routine BeginAnew(FailMissionStageReason? reason)
    {
        var news = reason switch
        {
            FailMissionStageReason.TimeLeft => "mission/FailedRestartTimeLeft",
            FailMissionStageReason.LeftBroom or FailMissionStageReason.RaceLost => $"mission/Failed{reason}",
            _ => "mission/FailedRestart",
        };
        _notifications.ShowNotificationAsync(news, default, NewsSeconds).Forget();
        yield return Wait.For(OnClear());
        yield return Wait.For(OnPrepare());
        _row.Start(Phases);
    }
}

public sealed record ParallelPhasesPhaseConfig(IReadOnlyList<IPhaseConfig> Sequence) : IPhaseConfig;

/// Runs phases in parallel until all have completed.
public sealed class ParallelPhasesPhase(ParallelPhasesPhaseConfig config, IPhaseFactory factory)
    : CompositePhase<ParallelPhasesPhaseConfig>(config, config.Sequence, factory)
{
    private int _running;

    protected override void OnEnter()
    {
        _running = Phases.Count;
        if (_running == 0)
            Complete();
        foreach (var phase in Phases)
        {
            phase.OnComplete += CountDown;
            phase.Enter();
        }
    }

    protected override void OnExit()
    {
        foreach (var phase in Phases)
        {
            phase.OnComplete -= CountDown;
            phase.Exit();
        }
    }

    private void CountDown()
    {
        if (--_running == 0)
            Complete(Phases.TrueForAll(HasWon));
    }
}

public sealed record CompleteAnyPhaseConfig(IReadOnlyList<IPhaseConfig> Actions) : IPhaseConfig;

/// Runs phases in parallel until the first has completed, and takes over its result.
public sealed class CompleteAnyPhase(CompleteAnyPhaseConfig config, IPhaseFactory factory)
    : CompositePhase<CompleteAnyPhaseConfig>(config, config.Actions, factory)
{
    protected override bool RunsByItself => Phases.Exists(phase => phase.AsksNothing);

    protected override void OnEnter()
    {
        if (Phases.Count == 0)
            Complete();
        foreach (var phase in Phases.ToArray())
        {
            if (State != MissionState.InProgress)
                return; // an earlier phase may already have ended this one
            phase.OnComplete += Decide;
            phase.Enter();
        }
    }

    protected override void OnExit()
    {
        foreach (var phase in Phases)
        {
            phase.OnComplete -= Decide;
            phase.Exit();
        }
    }

    protected override float Measure() => Phases.Count == 0 ? 0 : Phases.Max(phase => phase.Progress.CurrentValue * phase.ImpactToProgress);

    private void Decide() => Complete(Phases.Exists(HasWon));
}

public sealed record CompleteTaskInTimePhaseConfig : IPhaseConfig
{
    public IReadOnlyList<IPhaseConfig> Actions { get; init; } = [];

    /// Seconds for all phases together; null for no limit.
    public float? Duration { get; init; }
    public bool DisableProgressView { get; init; }
}

/// Runs phases one after another within a time limit. The screen shows the remaining time and the number of completed phases. While the
/// story holds the hero, the time stands still and is hidden.
public sealed class CompleteTaskInTimePhase : CompositePhase<CompleteTaskInTimePhaseConfig>
{
    /// Seconds for which the last phase is shown as done.
    private const float DoneSeconds = 0.5f;

    private readonly CoroutineContainer _timer = new();
    private readonly CoroutineContainer _end = new();
    private readonly ISignalObserver _signals;
    private readonly IPlayerProvider _players;
    private readonly IGameplayActivityProvider _activities;
    private readonly WatchedScenes _watched;
    private readonly PhaseRow _row;

    public CompleteTaskInTimePhase(
        CompleteTaskInTimePhaseConfig config,
        IPhaseFactory factory,
        ISignalObserver signals,
        IPlayerProvider players,
        IGameplayActivityProvider activities,
        WatchedScenes watched
    )
        : base(config, config.Actions, factory)
    {
        _signals = signals;
        _players = players;
        _activities = activities;
        _watched = watched;
        _row = new(_ => true, Decide, TellProgress);
    }

    /// The clock runs on while somebody takes a parcel. That holds the hero, too, but counts as a talk, and the player watches no scene.
    private bool IsHeldByStory =>
        _activities.GetIsRunningState(GameplayActivityType.MainQuests).CurrentValue
        && (_watched.IsWatching || _players.Unit is { Input.IsActive: false } hero && !hero.HasAttribute(UnitAttributesUtility.Talking));

    protected override void OnEnter()
    {
        if (Config.Duration is { } limit)
            _timer.Start(Count(limit));
        _row.Start(Phases);
    }

    protected override void OnExit()
    {
        _timer.Stop();
        _end.Stop();
        _row.Stop();
        if (Config.Duration is not null)
            _signals.Fire(new SetActiveTimerPopupSignal(false, 0));
    }

    protected override Routine OnClear()
    {
        if (!Config.DisableProgressView)
            _signals.Fire(new ClearDeliveryProgressSignal());
        return base.OnClear();
    }

    private Routine Count(float left)
    {
        while (left > 0)
        {
            _signals.Fire(new SetActiveTimerPopupSignal(true, left));
            for (; left > 0 && !IsHeldByStory; left -= Clock.Delta)
                yield return Wait.Frame;
            if (left <= 0)
                break;
            _signals.Fire(new SetActiveTimerPopupSignal(false, 0));
            yield return Wait.While(() => IsHeldByStory);
        }
        Decide();
    }

    private void TellProgress(int done)
    {
        if (!Config.DisableProgressView)
            _signals.Fire(new UpdateDeliveryProgressSignal(done, Phases.Count));
    }

    private void Decide()
    {
        if (_end.IsPlaying)
            return;
        _timer.Stop();
        var isWon = Phases.TrueForAll(HasWon); // checked before the running phase is exited: some phases then count as done
        _row.Stop();
        if (isWon)
            TellProgress(Phases.Count);
        _end.Start(CoroutineExtention.WaitAndStart(DoneSeconds, () => Complete(isWon)));
    }
}
