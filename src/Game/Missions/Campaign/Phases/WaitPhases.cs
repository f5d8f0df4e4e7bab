/*
 * Phases that end when time has run out, when something happens in the game, or at once. The timed
 * ones run a routine in a CoroutineContainer that OnExit stops, so no late completion comes from a
 * phase that was left early. The others that wait subscribe to a signal in OnEnter, check in Look
 * whether it concerns them, and unsubscribe in OnExit. Marks and clocks are also taken down in
 * OnExit, because a phase can be exited before it has completed.
 */
namespace Korrin.Missions.Campaign;

/// Seconds of game time.
public sealed record DelayPhaseConfig(float Duration) : IPhaseConfig;

public sealed class DelayPhase(DelayPhaseConfig config) : AbstractPhase<DelayPhaseConfig>(config)
{
    private readonly CoroutineContainer _wait = new();

    /// <summary>
    /// Waiting is no achievement, so it adds nothing to the progress.
    /// </summary>
    public override float ImpactToProgress => 0;
    protected override bool RunsByItself => true;

    protected override void OnEnter() => _wait.Start(CoroutineExtention.WaitAndStart(Config.Duration, () => Complete()));

    protected override void OnExit() => _wait.Stop();
}

public sealed record EmptyPhaseConfig : IPhaseConfig;

/// <summary>
/// Completes as soon as it is entered, so a sequence passes straight through it.
/// </summary>
public sealed class EmptyPhase(EmptyPhaseConfig config) : FunctionPhase<EmptyPhaseConfig>(config)
{
    protected override void OnEnter() => Complete();
}

public sealed record CompleteActionsPhaseConfig(IReadOnlyList<IPhaseActionConfig>? PhaseCompleteActions)
    : IPhaseConfig,
        IHasPhaseCompleteActionConfigs
{
    /// <summary>
    /// PhaseFactory finds the actions through this interface member. Without the mapping the phase
    /// would be built with an empty list.
    /// </summary>
    IReadOnlyList<IPhaseActionConfig>? IHasPhaseCompleteActionConfigs.PhaseCompleteActionConfigs => PhaseCompleteActions;
}

public sealed class CompleteActionsPhase(CompleteActionsPhaseConfig config, IReadOnlyList<IPhaseAction> whenComplete)
    : FunctionPhase<CompleteActionsPhaseConfig>(config)
{
    protected override void OnEnter() => Complete();

    /// <summary>
    /// The actions run on exit and without a look at State, so they also run when the phase is
    /// stopped from outside. ReachPointPhase differs: it invokes its actions only when the point is
    /// reached.
    /// </summary>
    protected override void OnExit()
    {
        foreach (var action in whenComplete)
            action.Invoke();
    }
}

/// Counts down; the screen shows the last seconds.
public sealed record TimerPhaseConfig : IPhaseConfig
{
    public float Duration { get; init; }
    public LocalizationId TimerDescription { get; init; } = new();
    public float ShowFromSeconds { get; init; }
    /// <summary>
    /// Decides what the end of the time means: true makes the phase a time limit that fails, false
    /// a wait that succeeds.
    /// </summary>
    public bool FailPhaseOnComplete { get; init; }
}

public sealed class TimerPhase(TimerPhaseConfig config, ISignalObserver signals, FinalCountdown countdown)
    : FunctionPhase<TimerPhaseConfig>(config)
{
    private readonly CoroutineContainer _timer = new();

    /// A time limit is no progress: the task would look half done to a player who stands still.
    public override float ImpactToProgress => Config.FailPhaseOnComplete ? 0 : 1;
    public override FailMissionStageReason? FailReason => FailMissionStageReason.TimeLeft;

    protected override void OnEnter()
    {
        signals.Fire(new SetActiveChallengeTimerPopupSignal(true, Config.Duration, Config.ShowFromSeconds, Config.TimerDescription));
        // Count is called with the elapsed share of the time, from 0 to 1, and the last callback
        // completes the phase with success or failure.
        _timer.Start(CoroutineExtention.StartLerp(Config.Duration, Count, () => Complete(!Config.FailPhaseOnComplete)));
    }

    /// <summary>
    /// Takes down both displays without asking which one is visible, since the phase may end before
    /// or after the change from the small clock to the final countdown.
    /// </summary>
    protected override void OnExit()
    {
        _timer.Stop();
        countdown.Hide();
        HideSmallClock();
    }

    private void HideSmallClock() => signals.Fire(new SetActiveChallengeTimerPopupSignal(false, 0, 0, Config.TimerDescription));

    /// <summary>
    /// Reports the progress and, for a time limit only, passes the remaining seconds to the final
    /// countdown until that is shown. With a Duration of 60 and a progress of 0.75, Follow gets 60
    /// * 0.25 = 15.
    /// </summary>
    private void Count(float progress)
    {
        SetProgress(progress);
        if (!Config.FailPhaseOnComplete || countdown.IsShown)
            return;
        countdown.Follow(Config.Duration * (1 - progress));
        // Follow itself decides when the countdown appears. From then on the small clock is
        // hidden, so that the time isn't on the screen twice.
        if (countdown.IsShown)
            HideSmallClock();
    }
}

public sealed record WaitClearCampPhaseConfig(CampSetId CampSetId) : IPhaseConfig;

/// Waits until every camp of the set has been cleared. The remaining ones are marked.
public sealed class WaitClearCampPhase(
    WaitClearCampPhaseConfig config,
    ISignalBus signals,
    ICampMissionService camps,
    IPointsOfInterestStorage points
) : AbstractPhase<WaitClearCampPhaseConfig>(config)
{
    /// <summary>
    /// The marks this phase has added to the shared storage, kept so that it removes only its own.
    /// </summary>
    private readonly List<IPointOfInterest> _marks = [];

    protected override void OnEnter()
    {
        // Subscribed before the first look, because that look can already complete the phase, and
        // the exit must then find a subscription to remove.
        signals.Subscribe<CampCompleteSequenceFinishedSignal>(Look);
        Look();
    }

    protected override void OnExit()
    {
        signals.Unsubscribe<CampCompleteSequenceFinishedSignal>(Look);
        signals.Fire(new ClearDeliveryProgressSignal());
        // An empty list removes the old marks and adds no new ones.
        Mark([]);
    }

    /// <summary>
    /// Works out everything anew from the camp service on entry and after each cleared camp, so
    /// camps cleared before the phase count too. With 5 places of which 2 are left, the display
    /// gets 3 of 5 and the progress is 1 - 2/5 = 0.6.
    /// </summary>
    private void Look()
    {
        var left = camps.GetUnclearedPlaces(Config.CampSetId);
        Mark(left);
        var all = camps.CountPlaces(Config.CampSetId);
        signals.Fire(new UpdateDeliveryProgressSignal(all - left.Count, all));
        // A set without places would give 0/0, which is not a number, so the progress is left
        // alone.
        if (all > 0)
            SetProgress(1 - (float)left.Count / all);
        // The service decides about completion, not the count above.
        if (camps.IsCampSetCompleted(Config.CampSetId))
            Complete();
    }

    /// <summary>
    /// Replaces all marks of this phase instead of comparing old and new ones.
    /// </summary>
    private void Mark(IReadOnlyList<Vector3> places)
    {
        _marks.ForEach(points.Remove);
        _marks.Clear();
        _marks.AddRange(
            places.Select(place => new MissionPointOfInterest(
                new PointOfInterestStaticPositionProvider(place),
                IndicatorType.SideMission,
                showBeacon: false
            ))
        );
        _marks.ForEach(points.Add);
    }
}

/// <summary>
/// The id is compared as it is: the default of -1 matches only chests that have the id -1, not
/// every chest.
/// </summary>
public sealed record WaitOpenChestPhaseConfig(int ChestId = -1) : IPhaseConfig;

public sealed class WaitOpenChestPhase(
    WaitOpenChestPhaseConfig config,
    ISignalObservable signals,
    IPlayerProvider playerProvider,
    IPointsOfInterestStorage pointsOfInterest
) : AbstractPhase<WaitOpenChestPhaseConfig>(config)
{
    /// Only chests within this many metres of the player are marked; any chest with the right id may be opened.
    private const float Near = 40;

    private readonly PointMark _mark = new(pointsOfInterest);

    protected override void OnEnter()
    {
        // Subscribed before the check for a hero: without one there is no mark, but opening the
        // chest still completes the phase.
        signals.Subscribe<OpenChestLootBoxSignal>(Look);
        if (playerProvider.Unit is not { Body: var hero })
            return;
        // The search runs once, on entry. Chests that appear or come within reach later get no
        // mark, though opening them counts.
        var chests = Scenes
            .FindAll<ChestLootBox>()
            .Where(chest =>
                chest is { IsCollected: false, SceneObject.IsActiveInScene: true }
                && chest.Id == Config.ChestId
                && Vector3.Distance(chest.Transform.Position, hero.Position) < Near
            )
            .Select(chest => chest.SceneObject)
            .ToArray();
        // The position provider gets all the chests found and the hero's transform, so a single
        // mark can point to the closest chest.
        if (chests.Length > 0)
            _mark.Show(
                new MissionPointOfInterest(
                    new PointOfInterestClosestPositionProvider(Vector3.Up, hero.Transform, chests),
                    IndicatorType.ReachPoint,
                    showBeacon: false
                )
            );
    }

    protected override void OnExit()
    {
        signals.Unsubscribe<OpenChestLootBoxSignal>(Look);
        _mark.Hide();
    }

    private void Look(OpenChestLootBoxSignal signal)
    {
        if (signal.Id == Config.ChestId)
            Complete();
    }
}

/// Waits until the player has used an object that is registered under a tag.
public sealed record WaitInteractionWithObjectPhaseConfig(string GameObjectTag) : IPhaseConfig;

public sealed class WaitInteractionWithObjectPhase(
    WaitInteractionWithObjectPhaseConfig config,
    ISignalObservable signals,
    IGameObjectRegistry registry
) : AbstractPhase<WaitInteractionWithObjectPhaseConfig>(config)
{
    private IInteractableObject? _object;
    /// <summary>
    /// Whether the object could be used before the phase changed it. OnClear puts this state back.
    /// </summary>
    private bool _isOpen;

    protected override void OnEnter()
    {
        // Takes the first registered object that has something to interact with. If there is none,
        // the phase could never complete, so it throws instead of waiting forever.
        _object =
            registry
                .FindGameObjects(Config.GameObjectTag)
                .Select(thing => thing.Find<IInteractableObject>())
                .FirstOrDefault(thing => thing is not null)
            ?? throw new ConfigurationException($"Nothing to use is known as {Config.GameObjectTag}");
        // Has to be read before the next call, which overwrites the state.
        _isOpen = _object.IsInteractable;
        _object.SetInteractionState(true);
        _object.StartIdle().Forget();
        signals.Subscribe<InteractionWithObjectSignal>(Look);
    }

    /// The object is disabled until the stage is over: otherwise one more press would use it again during the next phase.
    protected override void OnExit()
    {
        signals.Unsubscribe<InteractionWithObjectSignal>(Look);
        _object?.SetInteractionState(false);
    }

    /// <summary>
    /// Does nothing if the phase was never entered, as no object has been stored then.
    /// </summary>
    protected override Routine OnClear()
    {
        _object?.SetInteractionState(_isOpen);
        _object = null;
        yield break;
    }

    private void Look(InteractionWithObjectSignal signal)
    {
        // The signal is sent for other objects too, so only the one found on entry counts.
        if (signal.InteractableObject == _object)
            Complete();
    }
}
