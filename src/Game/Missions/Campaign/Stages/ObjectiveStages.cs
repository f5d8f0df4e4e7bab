/*
 * Turns the objectives of a campaign's configuration into phase configs. Nothing is played here:
 * Init stores the mission, and GetPhases then builds records that describe what is to run, so a
 * stage that reads MissionInfo needs Init first. Stages with a single phase override Phase, while
 * the others yield theirs in playing order from GetPhasesInternal; BaseStage puts the attribute
 * actions around either. Several stages take their place from the mission's start point, some only
 * when the configuration names none.
 */
namespace Korrin.Missions.Campaign;

/// Any ordinary stage of a mission, as a stage of a campaign.
public sealed record MissionStage : SinglePhaseStage
{
    public required AbstractMissionStageConfig Stage { get; init; }

    protected override IPhaseConfig Phase => new MissionStagePhaseConfig(Stage);
}

public sealed record DeliveryPointConfig
{
    public required SpawnPointId Point { get; init; }

    /// An object that the player has to bring and throw; if it is null, reaching the point is enough.
    public WorldCollectableItemId? Item { get; init; }

    /// The character of the mission who catches the object.
    public MissionEntityId? Receiver { get; init; }
    public IReadOnlyList<GameObjectTransformConfig> Indicators { get; init; } = [];
    /// <summary>
    /// Without an item the reach phase receives these actions. With an item they also form a phase
    /// of their own that follows the handover.
    /// </summary>
    public IReadOnlyList<IPhaseActionConfig> PhaseCompleteActions { get; init; } = [];
}

/// Deliveries from door to door, with or without a time limit.
public sealed record DeliveryStage : BaseStage
{
    /// <summary>
    /// One array serves both overrides below, so the stage takes away exactly what it has given.
    /// </summary>
    private static readonly UnitAttribute[] OnTheWay = [UnitAttributesUtility.InDelivery];

    /// <summary>
    /// Decides alone whether there is a limit. If false, DeliveryTime is ignored and Duration is
    /// null; if true, a DeliveryTime left at 0 is passed on as 0, not as null.
    /// </summary>
    public bool HasDeliveryTime { get; init; }
    public float DeliveryTime { get; init; }
    /// <summary>
    /// Used twice: as the distance for reaching a point and as the radius for detecting the player
    /// at a handover.
    /// </summary>
    public float DetectDistance { get; init; } = 4;
    public bool DisableProgressView { get; init; }
    public IReadOnlyList<DeliveryPointConfig> PathPoints { get; init; } = [];

    protected override IReadOnlyList<UnitAttribute> GetAttributesToAddOnStartStage() => OnTheWay;

    protected override IReadOnlyList<UnitAttribute> GetAttributesToRemoveOnFinishStage() => OnTheWay;

    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        // The whole route is one phase with one Duration, so the limit covers all points together.
        // Three points with a DeliveryTime of 90 give three actions that share the 90.
        yield return new CompleteTaskInTimePhaseConfig
        {
            Actions = [.. PathPoints.Select(GoTo)],
            Duration = HasDeliveryTime ? DeliveryTime : null,
            DisableProgressView = DisableProgressView,
        };
    }

    /// <summary>
    /// Gives one of three results. Without an item it is the reach phase; with an item but no
    /// indicators or actions, the bare handover; otherwise the handover with a reach phase beside
    /// it. An item with two indicators and no actions counts 2 + 0, so it takes the third way.
    /// </summary>
    private IPhaseConfig GoTo(DeliveryPointConfig point)
    {
        var place = new ReachPointPhaseConfig
        {
            TargetPoint = point.Point,
            DetectDistance = DetectDistance,
            SpawnPointIndicators = point.Indicators,
            IndicatorType = MissionInfo.IndicatorType,
            PhaseCompleteActionConfigs = point.PhaseCompleteActions,
        };
        if (point.Item is not { } item)
            return place;
        // The handover config is given neither indicators nor complete actions, which is why they
        // need phases around it. The point's id is carried over as text.
        var handover = new MissionStagePhaseConfig(
            new BringCollectableItemToPointStageConfig
            {
                ItemToDrop = item,
                TargetPoint = new(point.Point.ToString()),
                DetectPlayerRadius = DetectDistance,
                Receiver = point.Receiver,
            }
        );
        if (point.Indicators.Count + point.PhaseCompleteActions.Count == 0)
            return handover;
        // The copy keeps the target and indicators of the reach phase and differs only in
        // OnlyShows; the handover decides the delivery.
        var objects = place with { OnlyShows = true };
        var actions = new CompleteActionsPhaseConfig(point.PhaseCompleteActions);
        // The actions follow the handover within the sequence, so they wait until the item has
        // been delivered. The indicators run beside both.
        return new CompleteAnyPhaseConfig([new SequenceOfPhasesPhaseConfig([handover, actions]), objects]);
    }
}

public sealed record FightStage : SinglePhaseStage
{
    public required FightWaveSetConfig WaveSet { get; init; }
    public IBotsBrainConfig? BotsBrainConfig { get; init; }
    public bool ClearWavesOnExit { get; init; }
    public float FightProgressToCompletePhase { get; init; } = 1;

    /// <summary>
    /// The fight is always placed at the mission's start point, because the stage has no setting
    /// for another place.
    /// </summary>
    protected override IPhaseConfig Phase =>
        new MissionStagePhaseConfig(
            new FightWithWavesStageConfig
            {
                WaveSetConfig = WaveSet,
                BotsBrainConfig = BotsBrainConfig,
                ClearWavesOnExit = ClearWavesOnExit,
                FightProgressToCompletePhase = FightProgressToCompletePhase,
                PositionId = new(MissionInfo.MissionStartPoint.ToString()),
            }
        );
}

public sealed record ChaseEnemyStage : BaseStage
{
    public required ChaseEnemyPhaseConfig Chase { get; init; }

    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        // Must come before the chase: phases run in the order in which they are yielded, and the
        // hero has to be out of a vehicle when the chase starts.
        yield return new MissionActionPhaseConfig(new DropPlayerFromVehicleMissionActionConfig());
        yield return Chase;
    }
}

/// A car without a driver. The player has to stop it, either by driving it from its roof or by breaking it.
public sealed record ChaseCarStage : BaseStage
{
    /// The hero's animations for holding the reins, and for the moment when the car stops.
    public required AnimatorTriggerInfo DriveAnimation { get; init; }
    public required AnimatorTriggerInfo StopAnimation { get; init; }

    /// Seconds for which the car stands before it returns to the traffic; null keeps it there until the mission's cars are removed.
    public float? RestSeconds { get; init; } = 3;
    public ChaseCarTutorial? Tutorial { get; init; }

    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        // All phases below share this one object, which ties them to the same chase. It is created
        // inside the iterator, so each new enumeration gets its own and carries nothing over from
        // an earlier run.
        var (chase, near) = (new CarChase(), MissionInfo.MissionStartPoint);
        yield return new MissionActionPhaseConfig(new DropPlayerFromVehicleMissionActionConfig());
        // Two ways run side by side, and the first to complete decides. Riding is a queue: if
        // stopping the car fails, it starts again with the zip. Breaking the car stands outside
        // that queue, so such a restart leaves it running.
        yield return new CompleteAnyPhaseConfig([
            new NonLoosePhasesQueuePhaseConfig([
                new ZipToChaseCarPhaseConfig
                {
                    Chase = chase,
                    Near = near,
                    Tutorial = Tutorial,
                },
                new StopCarCinematicPhaseConfig
                {
                    Chase = chase,
                    Near = near,
                    DriveAnimation = DriveAnimation,
                    StopAnimation = StopAnimation,
                },
            ]),
            new DestroyCarPhaseConfig { Chase = chase, Near = near },
        ]);
        // Comes after either way of stopping the car. Zero is not null, so it still yields the
        // phase, with a rest of 0 seconds.
        if (RestSeconds is { } seconds)
            yield return new ResetRoadsPhaseConfig(chase, seconds);
    }
}

public sealed record ReachPointStage : SinglePhaseStage
{
    /// <summary>
    /// Is 0 unless configured, unlike the 4 in DeliveryStage.
    /// </summary>
    public float DetectDistance { get; init; }

    /// The name of an object whose collider also counts as the point.
    public string? Collider { get; init; }
    /// <summary>
    /// Passed on with or without a target; only the point's own mark depends on TargetSpawnPoint.
    /// </summary>
    public IReadOnlyList<GameObjectTransformConfig> SpawnPointIndicators { get; init; } = [];

    /// The place to reach. Null takes the place where the mission begins, without a mark.
    public SpawnPointId? TargetSpawnPoint { get; init; }

    protected override IPhaseConfig Phase =>
        new ReachPointPhaseConfig
        {
            TargetPoint = TargetSpawnPoint ?? MissionInfo.MissionStartPoint,
            ShowReachPointIndicator = TargetSpawnPoint is not null,
            DetectDistance = DetectDistance,
            Collider = Collider,
            SpawnPointIndicators = SpawnPointIndicators,
            IndicatorType = MissionInfo.IndicatorType,
        };
}

/// A course of rings. Stages beside it may end it.
public sealed record WaypointTimeTrialStage : SinglePhaseStage
{
    public required WaypointTrialPhaseConfig Course { get; init; }

    /// <summary>
    /// The course is the only child, so its own completion is what completes this phase.
    /// </summary>
    protected override IPhaseConfig Phase => new CompleteAnyPhaseConfig([Course]);
}

public sealed record TimerStage : SinglePhaseStage
{
    public float TimerDuration { get; init; }
    public LocalizationId TimerDescription { get; init; } = new();
    public float ShowTimerFromSeconds { get; init; }
    public bool FailPhaseOnComplete { get; init; }

    protected override IPhaseConfig Phase =>
        new TimerPhaseConfig
        {
            Duration = TimerDuration,
            TimerDescription = TimerDescription,
            ShowFromSeconds = ShowTimerFromSeconds,
            FailPhaseOnComplete = FailPhaseOnComplete,
        };
}

public sealed record DelayStage(float Duration) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new DelayPhaseConfig(Duration);
}

public sealed record EmptyStage : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new EmptyPhaseConfig();
}

/// The player fails by moving too far away from the place where the mission begins.
public sealed record FailByDistanceStage : SinglePhaseStage
{
    public required FailByDistancePhaseConfig FailByDistance { get; init; }

    /// <summary>
    /// A configured point counts only if it is present and its text is not empty, because an id can
    /// exist and still be blank. Otherwise a copy gets the mission's start point, and the
    /// configured record stays unchanged.
    /// </summary>
    protected override IPhaseConfig Phase =>
        FailByDistance.PointId is { } own && !string.IsNullOrEmpty(own.ToString())
            ? FailByDistance
            : FailByDistance with
            {
                PointId = MissionInfo.MissionStartPoint,
            };
}

public sealed record WaitClearCampSetStage(CampSetId CampSetId) : BaseStage
{
    protected override IEnumerable<IPhaseConfig> GetPhasesInternal()
    {
        // Runs first, so the wait for the camp set begins only after the delay.
        yield return new DelayPhaseConfig(1);
        yield return new WaitClearCampPhaseConfig(CampSetId);
    }
}

/// <summary>
/// The default of -1 goes to the phase unchanged; the stage itself does not interpret it.
/// </summary>
public sealed record WaitOpenChestStage(int ChestId = -1) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new WaitOpenChestPhaseConfig(ChestId);
}

public sealed record WaitInteractionWithObjectStage(string GameObjectTag) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new WaitInteractionWithObjectPhaseConfig(GameObjectTag);
}

public sealed record InvokeActionsStage(IReadOnlyList<IPhaseActionConfig> Actions) : SinglePhaseStage
{
    protected override IPhaseConfig Phase => new CompleteActionsPhaseConfig(Actions);
}
