namespace Korrin.Missions;

/// The player has to bring an object to its place, in any way.
public sealed record MoveObjectToTargetStageConfig : AbstractMissionStageConfig
{
    public required MissionEntityId TargetEntityId { get; init; }
    public required PositionId TargetPositionId { get; init; }
    public float CompleteDistance { get; init; } = 1;

    /// Seconds for which the object has to stay there.
    public float HoldDuration { get; init; }
    public float SnapDuration { get; init; } = 0.5f;
    public bool SnapRotation { get; init; } = true;
    public IndicatorType IndicatorType { get; init; } = IndicatorType.ReachPoint;
    public override string StageName => "Wait until the target object is moved to the required position.";
}

public sealed class MoveObjectToTargetStage(MoveObjectToTargetStageConfig config, BaseMissionStageServicesContainer services)
    : AbstractMissionStage<MoveObjectToTargetStageConfig>(config, services)
{
    private readonly CoroutineContainer _check = new();
    private SceneObject _object = null!;
    private bool _isWaiting;

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        _object = Services.EntityProvider.TryGet(Config.TargetEntityId, out var entity)
            ? entity.Entity
            : throw new ConfigurationException($"[MoveObjectToTargetStage] Entity with id '{Config.TargetEntityId}' not found.");
        return Task.CompletedTask;
    }

    protected override void OnEnter() => _check.Start(Check(Positions.Get(Config.TargetPositionId)));

    protected override void OnExit(MissionStageProgressResponse response) => _check.Stop();

    private Routine Check(PositionConfig target)
    {
        var load = _object.Find<HangsOnWand>();
        for (var held = 0f; held < Config.HoldDuration || !IsThere(target); held = IsThere(target) ? held + Clock.Delta : 0)
        {
            Lead(load is { IsAlive: true, IsCarried: false }, target);
            yield return Wait.Frame;
        }

        DeedDone(); // the player may quit while the object slides into place
        var start = _object.Transform.Place;
        for (var elapsed = 0f; elapsed < Config.SnapDuration && _object.IsAlive; elapsed += Clock.Delta)
        {
            var share = Ease.QuadInOut.At(elapsed / Config.SnapDuration);
            Put(Vector3.Lerp(start.Position, target.Position, share), Quaternion.Slerp(start.Rotation, target.Rotation, share));
            yield return Wait.Frame;
        }
        Put(target.Position, target.Rotation);
        IsStageComplete = true;
    }

    /// The mark is on the object while it has to be fetched, and otherwise on the target.
    private void Lead(bool isWaiting, PositionConfig target)
    {
        if (isWaiting != _isWaiting)
            Mark.Hide();
        _isWaiting = isWaiting;
        Mark.Show(
            true,
            () =>
                new MissionPointOfInterest(
                    new PointOfInterestStaticPositionProvider(isWaiting ? _object.Transform.Position : target.Position),
                    Config.IndicatorType
                )
        );
    }

    private bool IsThere(PositionConfig target) =>
        _object.IsAlive && target.IsPointReached(_object.Transform.Position, Config.CompleteDistance * Config.CompleteDistance);

    private void Put(Vector3 position, Quaternion rotation)
    {
        if (_object.IsAlive)
            _object.Transform.Place = new(position, Config.SnapRotation ? rotation : _object.Transform.Rotation);
    }
}

/// A shop counter where the player has to get a wand to continue. It exists as long as the mission.
public sealed record WandShopStageConfig : AbstractMissionStageConfig
{
    public required GameObjectAssetId ShopPrefabId { get; init; }
    public required PositionId ShopPositionId { get; init; }

    /// The first item on display; null leaves the choice to the shop.
    public EquipmentId? SelectedItemId { get; init; }
    public override string StageName => $"Wand shop ({ShopPrefabId})";
}

public sealed class WandShopStage(WandShopStageConfig config, BaseMissionStageServicesContainer services)
    : AbstractMissionStage<WandShopStageConfig>(config, services)
{
    private SceneObject? _shopObject;
    private MissionWandShopInteractionController _shop = null!;
    private CancellationTokenSource? _interaction;

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        _shopObject = SpawnObject(Config.ShopPrefabId, Positions.Get(Config.ShopPositionId));
        _shop =
            _shopObject.Find<MissionWandShopInteractionController>(In.AllChildren)
            ?? throw new InvalidOperationException(
                $"Wand shop prefab ({Config.ShopPrefabId}) must contain {nameof(MissionWandShopInteractionController)}"
            );
        return Task.CompletedTask;
    }

    protected override void OnEnter()
    {
        _interaction = new();
        Choose(_interaction.Token).Forget();
    }

    protected override void OnExit(MissionStageProgressResponse response) => _interaction?.Cancel();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        _interaction?.Cancel();
        if (_shopObject is { IsAlive: true } shop)
            Services.GameObjectFactory.Destroy(shop);
        _shopObject = null;
        return Task.CompletedTask;
    }

    private async Task Choose(CancellationToken token)
    {
        await _shop.StartInteractionAsync(Config.SelectedItemId, token);
        await _shop.WaitForInteractionCompletedAsync(token);
        IsStageComplete = true;
    }
}

/// A talk with a quest giver. Their lines in this stage replace everything else that they offer.
public sealed record InteractWithQuestGiverStageConfig : AbstractMissionStageConfig
{
    /// Metres within which people talk to each other, also across a counter.
    private const float Earshot = 3.6f;

    public required QuestGiverId QuestGiverId { get; init; }
    public IndicatorType IndicatorType { get; init; } = IndicatorType.ReachPoint;
    public bool DisableIndicator { get; init; }
    public IInteractableConditionConfig InteractionConfig { get; init; } =
        new DistanceInteractableConditionConfig
        {
            DetectPlayerRadius = Earshot,
            InteractableMethodConfig = new LabelButtonInteractableTriggerMethodConfig(),
        };
    public IReadOnlyList<IInteractableActionConfig> Actions { get; init; } = [];
    public override string StageName => $"Interact with quest giver ({QuestGiverId})";
}

public sealed class InteractWithQuestGiverStage(
    InteractWithQuestGiverStageConfig config,
    BaseMissionStageServicesContainer services,
    IQuestGiverProvider questGiverProvider,
    IQuestGiverInteractionsProvider questGiverInteractionsProvider
) : AbstractMissionStage<InteractWithQuestGiverStageConfig>(config, services)
{
    private IQuestGiver? _questGiver;

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        var questGiver = questGiverProvider.Get(Config.QuestGiverId);
        // The talk itself completes the stage, because the quest giver may still be in the middle of another one.
        questGiverInteractionsProvider.OverrideInteractions(
            questGiver.Id,
            Config.InteractionConfig,
            [.. Config.Actions, new InvokeCallbackActionConfig(_ => IsStageComplete = true)]
        );
        _questGiver = questGiver;
        return Task.CompletedTask;
    }

    protected override void OnEnter()
    {
        if (_questGiver is { } questGiver)
            Mark.Show(!Config.DisableIndicator, () => questGiver.Transform.ToSimplePointOfInterest(Config.IndicatorType));
    }

    protected override void OnExit(MissionStageProgressResponse response) => ClearQuestGiver();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        ClearQuestGiver();
        return Task.CompletedTask;
    }

    private void ClearQuestGiver()
    {
        if (_questGiver is not { } questGiver)
            return;
        _questGiver = null;
        questGiverInteractionsProvider.ClearOverriden(questGiver.Id);
    }
}

/// Places coins, which stay after the stage: at its position, or at the hero's feet if it has none. The player can get them only once.
public sealed record SpawnRewardStageConfig : AbstractMissionStageConfig
{
    public int RewardAmount { get; init; } = 500;
    public override string StageName => "Spawn reward at position";
}

public sealed class SpawnRewardStage(
    SpawnRewardStageConfig config,
    BaseMissionStageServicesContainer services,
    IRewardSpawner rewardSpawner
) : AbstractMissionStage<SpawnRewardStageConfig>(config, services)
{
    protected override void OnEnter()
    {
        var place = Config.PositionId.IsNone() && Player is { } hero ? Ground.At(hero.Body.Position, 1, Ground.AnyDepth) : StagePosition;
        rewardSpawner.SpawnRewardAtPosition(place, Config.RewardAmount, Once(Config.PositionId));
        IsStageComplete = true;
    }
}
