namespace Korrin.Missions;

public sealed record DelayStageConfig : AbstractMissionStageConfig
{
    public float Duration { get; init; }
    public override string StageName => $"Wait for {Duration} seconds";
}

public sealed class DelayStage(DelayStageConfig config, BaseMissionStageServicesContainer services)
    : AbstractMissionStage<DelayStageConfig>(config, services)
{
    private double _until;

    public override bool IsStageComplete => Clock.Now >= _until;

    protected override void OnEnter() => _until = Clock.Now + Config.Duration;
}

/// A stage that lasts until the mission is ended in another way.
public sealed record PlaceholderStageConfig : AbstractMissionStageConfig
{
    public bool CompleteOnEnter { get; init; } = true;
    public override bool AsksNothing => CompleteOnEnter;
    public override string StageName => "Placeholder stage";
}

public sealed class PlaceholderStage(PlaceholderStageConfig config, BaseMissionStageServicesContainer services)
    : AbstractMissionStage<PlaceholderStageConfig>(config, services)
{
    protected override void OnEnter() => IsStageComplete = Config.CompleteOnEnter;
}

/// Waits until the player has made a condition true, for example by going somewhere.
public sealed record WaitForConditionStageConfig : AbstractMissionStageConfig
{
    public required IConditionConfig Condition { get; init; }
    public bool ShowIndicator { get; init; }

    /// The mark is shown only while this condition holds.
    public IConditionConfig? ShowIndicatorCondition { get; init; }

    /// The place of the mark; if empty, the stage's own.
    public PositionId IndicatorPositionId { get; init; } = new();

    /// A moving target for the mark, instead of a place.
    public IPositionProviderConfig? IndicatorPositionProvider { get; init; }
    public IndicatorType IndicatorType { get; init; } = IndicatorType.ReachPoint;
    public bool ShowBeacon { get; init; } = true;
    public Vector3 IndicatorOffset { get; init; }
    public SceneId? IndicatorSceneId { get; init; }
    public override PositionId? EndsAt => PositionId;
    public override string StageName => $"Wait for condition ({Condition.Name})";
}

public sealed class WaitForConditionStage(
    WaitForConditionStageConfig config,
    BaseMissionStageServicesContainer services,
    IConditionFactory conditionFactory,
    IPetPositionProviderStorage pets
) : AbstractMissionStage<WaitForConditionStageConfig>(config, services)
{
    private readonly CoroutineContainer _watch = new();
    private ICondition? _condition;
    private ICondition? _showIndicatorCondition;

    /// The condition is observed from here on. Once it was true the stage stays complete, because some conditions hold only for a moment.
    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        _condition = conditionFactory.Create(Config.Condition);
        _showIndicatorCondition = Config.ShowIndicatorCondition is { } shown ? conditionFactory.Create(shown) : null;
        _condition.OnChangeState += Look;
        Look(true);
        return Task.CompletedTask;
    }

    protected override void OnEnter() => _watch.Start(Watch());

    protected override void OnExit(MissionStageProgressResponse response) => Clear();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        _condition?.OnChangeState -= Look;
        _condition?.Dispose();
        _showIndicatorCondition?.Dispose();
        return Task.CompletedTask;
    }

    private void Look(bool _) => IsStageComplete |= _condition!.IsPassed;

    private Routine Watch()
    {
        while (true)
        {
            Look(true);
            Mark.Show(
                !IsStageComplete && Config.ShowIndicator && HasGoal && _showIndicatorCondition is null or { IsPassed: true },
                () => new MissionPointOfInterest(FindGoal(), Config.IndicatorType, Config.ShowBeacon, sceneId: Config.IndicatorSceneId)
            );
            if (IsStageComplete)
                yield break;
            yield return Wait.Frame;
        }
    }

    private bool HasGoal =>
        Config.IndicatorPositionProvider is not null || !Config.IndicatorPositionId.IsNone() || !Config.PositionId.IsNone();

    private IPointOfInterestPositionProvider FindGoal() =>
        Config.IndicatorPositionProvider is { } walker
            ? new OffsetPointOfInterestPositionProvider(walker.Create(pets, Services.PlayerProvider), Config.IndicatorOffset)
            : At(Config.IndicatorPositionId.IsNone() ? Config.PositionId : Config.IndicatorPositionId, Config.IndicatorOffset);

    private void Clear()
    {
        _watch.Stop();
    }
}

/// The player has to complete a side mission first.
public sealed record WaitForSideMissionStageConfig : AbstractMissionStageConfig
{
    public required MissionId MissionId { get; init; }
    public bool ShowAcceptIndicator { get; init; } = true;
    public PositionId AcceptIndicatorPositionId { get; init; } = new();
    public IndicatorType AcceptIndicatorType { get; init; } = IndicatorType.SideMission;
    public bool ShowAcceptBeacon { get; init; } = true;
    public Vector3 AcceptIndicatorOffset { get; init; }
    public override string StageName => $"Wait for side mission ({MissionId}) complete";
}

public sealed class WaitForSideMissionStage(
    WaitForSideMissionStageConfig config,
    BaseMissionStageServicesContainer services,
    IQuestChainsProgressService progress,
    SideQuestChainsProgressService sideProgress
) : AbstractMissionStage<WaitForSideMissionStageConfig>(config, services)
{
    public override bool IsStageComplete => progress.IsMissionComplete(Config.MissionId);

    protected override void OnEnter()
    {
        progress.OnUpdate += UpdateMark;
        UpdateMark();
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        progress.OnUpdate -= UpdateMark;
        Services.Rest?.Errand = null;
    }

    private void UpdateMark()
    {
        var place = Config.AcceptIndicatorPositionId.IsNone() ? Config.PositionId : Config.AcceptIndicatorPositionId;
        if (place.IsNone())
            return;
        var giver = At(place, Config.AcceptIndicatorOffset);
        Mark.Show(
            !IsStageComplete && sideProgress.AcceptedChain is null && Config.ShowAcceptIndicator,
            () => new MissionPointOfInterest(giver, Config.AcceptIndicatorType, Config.ShowAcceptBeacon)
        );
        Services.Rest?.Errand = giver; // set also without a mark, because the side mission may lead anywhere
    }
}
