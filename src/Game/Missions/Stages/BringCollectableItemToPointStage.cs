namespace Korrin.Missions;

/// The player has to bring an item to a place and throw it there.
public sealed record BringCollectableItemToPointStageConfig : AbstractMissionStageConfig
{
    public float DetectPlayerRadius { get; init; } = 4;

    /// Seconds for which the task is shown to a player who is at the place already.
    public float ReadingTime { get; init; }
    public required PositionId TargetPoint { get; init; }

    /// The place where the item lands; null for the player's own position.
    public PositionId? ThrowTo { get; init; }

    /// The camera's position during the throw; null leaves the camera to the player.
    public PositionId? SeenFrom { get; init; }

    /// The character of the mission who waits at the point and catches the item.
    public MissionEntityId? Receiver { get; init; }
    public required WorldCollectableItemId ItemToDrop { get; init; }

    /// The text of the button that hands the item over; null hands it over as soon as the player is there.
    public LocalizationId? ButtonLabel { get; init; }
    public EffectId DropItemEffect { get; init; } = new("smallHitEffect");
    public AnimatorTriggerInfo? DropAnimation { get; init; } = "Use 3";

    /// Seconds that the item flies, and metres that it rises.
    public float ThrowDuration { get; init; } = 0.7f;
    public float ThrowHeight { get; init; } = 1.2f;

    /// The share of the throwing animation at which the item leaves the hand.
    public float ThrowInAnimationPoint { get; init; } = 0.5f;
    public override PositionId? EndsAt => TargetPoint;
    public override IEnumerable<WorldCollectableItemId> Errands => [ItemToDrop];
    public override string StageName => $"Bring item ({ItemToDrop}) to target point ({TargetPoint})";
}

public sealed class BringCollectableItemToPointStage(
    BringCollectableItemToPointStageConfig config,
    BaseMissionStageServicesContainer services,
    IWorldCollectablesEquipService equipService,
    IWorldCollectablesConfigurations collectables,
    EffectsPoolsManger effects,
    INavigationService navigation,
    ICameraLockService cameraLockService,
    IPointOfInterestVisibilityService marks,
    IInteractableButtonsService buttons
) : AbstractMissionStage<BringCollectableItemToPointStageConfig>(config, services)
{
    /// Metres above and below the place that still belong to it.
    private const float Storey = 2;

    /// Seconds for which the landed item is shown.
    private const float Landed = 0.8f;

    /// Degrees a second by which the item turns in the air.
    private const float Tumbling = 525;

    /// Metres around the landing point within which an object below carries the item.
    private const float Lying = 1.3f;

    /// The least distance in metres between the item and the player's feet: the player may have landed exactly on the place.
    private const float Apart = 1.2f;

    /// Metres by which the player may have moved away in a fight before they have to come back to the place.
    private const float Strayed = 4;

    /// Metres above the feet at which the receiver holds the hands, and the seconds in which the receiver turns to the player.
    private const float HandHeight = 1.1f;
    private const float TurnSeconds = 0.35f;

    /// Metres over the place at which its button is seen.
    private const float ButtonHeight = 1.5f;

    private readonly CancellationTokenSource _end = new();
    private readonly CoroutineContainer _reading = new();
    private readonly TalkView _view = new(cameraLockService, services.WindowProvider, marks, crowd: null);
    private IPlayerDetector? _detector;
    private IInteractableButton? _button;
    private SceneObject? _thrown;
    private IDisposable? _line;

    private Animator? Receiver =>
        Config.Receiver is { } id && Services.EntityProvider.TryGet(id, out var entity) ? entity.Entity.Find<Animator>(In.Children) : null;

    protected override void OnEnter()
    {
        var target = Positions.Get(Config.TargetPoint).Position;
        if (Player is { } player)
            equipService.EquipOnUnit(player, Config.ItemToDrop);
        Mark.Show(true, () => new MissionPointOfInterest(new PointOfInterestStaticPositionProvider(target), IndicatorType.Delivery));
        _line = navigation.CreateStaticNavigation(new(target));
        _detector = new PlayerDetector(
            new PointOfInterestStaticPositionProvider(target),
            Config.DetectPlayerRadius,
            Services.PlayerProvider
        )
        {
            Height = Storey,
        };
        _detector.OnPlayerEnter += PlayerDetected;
        _detector.OnPlayerExit += HideButton;
        _reading.Start(CoroutineExtention.WaitAndStart(Config.ReadingTime, _detector.Activate));
    }

    protected override void OnExit(MissionStageProgressResponse response) => Clear();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        // The thrown item stays at its place until the mission no longer needs it.
        if (_thrown is { IsAlive: true } thrown)
        {
            if (clearReason == MissionClearReason.Complete)
                thrown.Add(new LeavesUnseen());
            else
                Services.GameObjectFactory.Destroy(thrown);
        }
        _thrown = null;
        return Task.CompletedTask;
    }

    private void PlayerDetected(IUnit player)
    {
        if (Config.ButtonLabel is { } label)
            ShowButton(label);
        else
            Drop(player);
    }

    private void ShowButton(LocalizationId label)
    {
        HideButton(null);
        _button = new SimpleInteractionButton(Press, At(Config.TargetPoint, Vector3.Up * ButtonHeight), label);
        buttons.AddButton(_button);
    }

    private void HideButton(IUnit? _)
    {
        if (_button is { } button)
            buttons.RemoveButton(button);
        _button = null;
    }

    private Task Press()
    {
        HideButton(null);
        if (Player is { } player)
            Drop(player);
        return Task.CompletedTask;
    }

    private void Drop(IUnit player)
    {
        _detector!.OnPlayerEnter -= PlayerDetected;
        PlayDropItemToPointAsync(player, _end.Token).Forget();
    }

    private async Task PlayDropItemToPointAsync(IUnit player, CancellationToken token)
    {
        // The player may have come near by using a cooking table: that has to be finished first, and so has a fight or a talk.
        await Wait.While(() =>
                Player is { IsActive: false } or { State.InBattle.CurrentValue: true }
                || Player?.HasAttribute(UnitAttributesUtility.Talking) == true
            )
            .With(token);
        player = Player ?? player;
        var place = Positions.Get(Config.TargetPoint).Position;
        if (Vector3.Distance(player.Body.Position, place) > Config.DetectPlayerRadius + Strayed)
        {
            _detector!.OnPlayerEnter += PlayerDetected;
            return;
        }
        player.CombatManager.InterruptAll();
        player.Input.Hold(this);
        player.Movement.StopMove();
        player.State.Attributes.Hold(this, UnitAttributesUtility.FlightDisabled);
        // The hero can run on during the throw, but the thanks follow at once: nothing else may begin before them.
        using var thanks = TalkManners.Listen(player);
        Vector3 target;
        try
        {
            await Wait.Until(() => player != Player || player.State.IsOnGround).With(token);
            if (player != Player)
            {
                PlayDropItemToPointAsync(player, token).Forget(); // once more, with the hero who has replaced this one
                return;
            }
            if (place.Y - player.Body.Position.Y > Storey)
            {
                _detector!.OnPlayerEnter += PlayerDetected; // the hero has only fallen past the place
                return;
            }
            target = FindPlace(player.Body);
            player.Movement.LookAtTarget(target, false);
            if (Config.SeenFrom is { } view)
                _view.Show(Vector3.Lerp(player.Body.Position, target, 0.5f), Positions.Get(view).Position);
            Receiver?.Transform.TurnToAsync(player.Body.Position, TurnSeconds, token).Forget();
            var seconds = Config.DropAnimation is { } animation ? player.Animator.SetTrigger(animation) : 0;
            await Wait.Seconds(seconds * Config.ThrowInAnimationPoint).With(token);
            equipService.UnequipFromUnit(Player ?? player, Config.ItemToDrop, WorldCollectableState.Default);
            DeedDone(); // the player may quit while the item is in the air
        }
        finally
        {
            player.Input.Release(this);
            player.State.Attributes.Release(this);
        }
        await Throw(player.Animator.Bones.GetBone(HumanBone.LeftHand).Position, target, token);
        if (Config.SeenFrom is not null)
            await Wait.Seconds(Landed).With(token);
        IsStageComplete = true;
    }

    private Vector3 FindPlace(IUnitBody hero)
    {
        if (Config.ThrowTo is { } place)
            return Positions.Get(place).Position;
        if (Receiver is { } receiver)
            return receiver.Transform.Position + Vector3.Up * HandHeight;
        var target = Positions.Get(Config.TargetPoint).Position;
        var way = (target - hero.Position).Flat;
        return way.Length() >= Apart ? target : target - way + (way.HasLength ? way.Normalized : hero.Forward) * Apart;
    }

    private async Task Throw(Vector3 from, Vector3 to, CancellationToken token)
    {
        if (!collectables.TryGet(Config.ItemToDrop, out var item))
            return;
        var thrown = _thrown = SpawnObject(item.ViewAssetId, from.ToPositionConfig());
        await ParabolaExtensions.PorabolaAsync(
            Config.ThrowDuration,
            from,
            to,
            Config.ThrowHeight,
            at =>
                thrown.Transform.Place = new(
                    at,
                    Quaternion.About(Vector3.One.Normalized, Tumbling * Clock.Delta) * thrown.Transform.Rotation
                ),
            token
        );
        if (Receiver is { } receiver)
        {
            receiver.Fire("Carry");
            thrown.Transform.AttachTo(receiver.Bone(item.AnchorBone) ?? receiver.Transform);
            thrown.Transform.LocalPlace = new(item.Offset, item.Rotation);
            return;
        }
        thrown.Transform.Rotation = Quaternion.Identity;
        // The item moves with the object on which it lies.
        if (Scenes.FindAll<ThrowableEnvironment>().Find(below => Vector3.Distance(below.Transform.Position, to) < Lying) is { } table)
            thrown.Transform.AttachTo(table.Transform);
        effects.ShowAt(Config.DropItemEffect, to);
    }

    private void Clear()
    {
        _end.Cancel();
        _reading.Stop();
        _view.Free();
        _line?.Dispose();
        if (_detector is { } detector)
        {
            detector.OnPlayerEnter -= PlayerDetected;
            detector.Deactivate();
        }
        HideButton(null);
    }
}
