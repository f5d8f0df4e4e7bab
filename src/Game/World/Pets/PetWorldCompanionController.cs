namespace Korrin.World;

/// Keeps the chosen pet beside the player. It is hidden while the player rides.
public sealed class PetWorldCompanionController(
    IPetCollectionService collection,
    IPlayerProvider playerProvider,
    IAssetDatabase assetDatabase,
    ICompanionsManager companionsManager,
    PetSetConfiguration configuration,
    IPetPositionProviderStorage positions,
    IInteractableActionFactory actionFactory,
    IInteractableConditionFactory conditionFactory,
    IGameObjectFactory objects,
    ISignalObservable signals,
    IUiNotificationService notifications,
    WatchedScenes watched
) : INeedInitialize, INeedCleanup, ITick, IDisposable
{
    private const string GoneHome = "pet/GoneHome";
    private const float NewsSeconds = 4;

    /// Metres from the camera within which a pet is hidden in conversations and at counters, because it would cover everything.
    private const float BeforeLens = 4;

    /// Where a grown pet appears relative to the hero, and the free radius it needs there, in metres.
    private static readonly Vector3 GrownOffset = new(3, 0, 0.6f);
    private const float GrownRadius = 0.9f;

    private readonly PetInteractionsFactory _interactions = new(actionFactory, conditionFactory);
    private string? _activeInstanceId;
    private PetGrowthStage _activeStage;
    private PetId? _activeCompanionPetId;
    private Transform? _activeCompanionTransform;

    /// A grown pet is a unit among the companions, but never fights. A younger one is only a follower.
    private IUnit? _combatCompanionUnit;
    private SceneObject? _follower;
    private IUnit? _player;

    /// The pet that is hidden during a scene, because it would stand in front of the camera.
    private Transform? _hidden;

    public void Initialize()
    {
        playerProvider.OnSpawnPlayer += FollowPlayer;
        collection.Changed += Refresh;
        signals.Subscribe<SceneLoadedSignal>(ComeBack);
        Refresh();
    }

    public void Dispose()
    {
        playerProvider.OnSpawnPlayer -= FollowPlayer;
        collection.Changed -= Refresh;
        signals.Unsubscribe<SceneLoadedSignal>(ComeBack);
        Forget();
        Despawn();
    }

    public void Tick()
    {
        var isStaged = watched.IsTalk || _player is { IsExist: true } player && player.HasAttribute(UnitAttributesUtility.CinematicPlaying);
        var pet = watched.IsScene || isStaged && (_hidden is not null || IsBeforeLens()) ? _activeCompanionTransform : null;
        if (pet == _hidden)
            return;
        SetSeen(_hidden, true);
        Register();
        SetSeen(_hidden = pet, false);
    }

    private bool IsBeforeLens() =>
        _activeCompanionTransform is { IsAlive: true } pet
        && Graphics.MainCamera is { IsAlive: true } camera
        && Vector3.Distance(pet.Position, camera.Transform.Position) < BeforeLens;

    /// The pet appears again with the next hero.
    public void Cleanup() => Despawn();

    private static void SetSeen(Transform? pet, bool isSeen)
    {
        if (pet is not { IsAlive: true })
            return;
        pet.Find<PetInfoBadge>(In.AllChildren)?.IsOn = isSeen;
        if (pet.Find<IUnit>(In.Parents) is not { State.Attributes: var attributes })
            pet.SceneObject.IsActive = isSeen;
        else if (isSeen)
            attributes.TryRemove(UnitAttributesUtility.Invisible);
        else
            attributes.TryApply(UnitAttributesUtility.Invisible);
    }

    private void FollowPlayer(IUnit player)
    {
        Forget();
        _player = player;
        player.State.Attributes.OnAttributesChanged += Refresh;
        player.OnSetActiveState += ComeBack;
        // A young pet follows the new hero after a change.
        if (_follower is { IsAlive: true } follower)
            follower.Get<PetCompanionFollower>().Target = player.Body.Transform;
        ComeBack(player.IsActive);
    }

    /// Pets are removed when another scene is loaded, so they are created again here.
    private void ComeBack(SceneLoadedSignal _) => ComeBack(_player is { IsExist: true, IsActive: true });

    private void ComeBack(bool isPlayerThere)
    {
        if (!isPlayerThere)
        {
            LeaveWithPlayer().Forget();
            return;
        }
        if (_activeCompanionTransform is { IsAlive: true } body)
            body.SceneObject.IsActive = true;
        Register();
        if (_activeInstanceId is null)
            Refresh(); // the pet was away, because it carried the last hero
        else if (_activeCompanionTransform is not { IsAlive: true })
            TrySpawn(collection.Find(_activeInstanceId));
    }

    /// The pet is away while the player is, for example during its own duel. A change of heroes takes only one frame, so we wait that long:
    /// a grown pet that is deactivated would be gone for good.
    private async Task LeaveWithPlayer()
    {
        await Wait.Frame;
        if (_player is not { IsExist: true, IsActive: true } && _activeCompanionTransform is { IsAlive: true } body)
            body.SceneObject.IsActive = false;
    }

    private void Forget()
    {
        _player?.State.Attributes.OnAttributesChanged -= Refresh;
        _player?.OnSetActiveState -= ComeBack;
        _player = null;
    }

    private void Refresh()
    {
        if (collection.ActiveCompanion is not { } pet || IsRiding)
        {
            if (_activeInstanceId is null)
                return;
            if (collection.Find(_activeInstanceId) is { IsUpgrading: true })
                notifications.ShowNotificationAsync(GoneHome, default, NewsSeconds).Forget();
            _activeInstanceId = null;
            Despawn();
            return;
        }
        if (pet.InstanceId == _activeInstanceId && pet.GrowthStage == _activeStage)
            return;
        _activeInstanceId = pet.InstanceId;
        _activeStage = pet.GrowthStage;
        Despawn();
        TrySpawn(pet);
    }

    private bool IsRiding => playerProvider.Unit is { IsExist: true } player && player.HasAttribute(UnitAttributesUtility.Mounted);

    private void TrySpawn(PetModel? pet)
    {
        if (pet is null || playerProvider.Unit is not { IsExist: true } player || IsRiding)
            return;
        Despawn();
        var body = pet.CompanionPreset is { } preset ? SpawnGrown(preset, player) : SpawnFollower(pet, player);
        _activeCompanionPetId = pet.PetId;
        _activeCompanionTransform = body;
        Register();
        body.Add(new PetGait());
        body.Add(new PetCareTarget()).Initialize(pet.InstanceId);
        body.Add(new InteractiveTarget { IsMovable = false });
        if (pet.GrowthStage == PetGrowthStage.Adult)
            _interactions.AddMountInteraction(body, configuration.GetConfig(pet.PetId), configuration.AdultPetInteractions);
        objects.AddBadge(configuration, body)?.Setup(pet, collection, configuration.InfoBadgeVisualConfig, autoHide: true);
    }

    /// Also after the pet was hidden: the storage forgets a companion that is not in the scene for a moment.
    private void Register()
    {
        if (_activeCompanionPetId is { } petId && _activeCompanionTransform is { IsAlive: true, SceneObject.IsActiveInScene: true } body)
            positions.RegisterCompanionPet(petId, body);
    }

    private Transform SpawnGrown(UnitPreset preset, IUnit player)
    {
        _combatCompanionUnit = companionsManager.Spawn(
            new()
            {
                Preset = preset,
                Lifetime = float.MaxValue,
                SpawnPosition = PetRoom.Beside(player.Body.Transform, GrownOffset, GrownRadius),
                SpawnRotation = player.Body.Transform.Rotation,
                AttractivenessAsTarget = 1,
            }
        );
        _combatCompanionUnit.MadeInvulnerable();
        return _combatCompanionUnit.Body.Transform;
    }

    private Transform SpawnFollower(PetModel pet, IUnit player)
    {
        var place = player.Body.Transform;
        _follower = PetVisuals.Show(assetDatabase, pet.StageAssetId, parent: null, $"Pet Companion [{pet.PetId}]");
        _follower.GetOrAdd<PetCompanionFollower>().Initialize(place);
        return _follower.Transform;
    }

    private void Despawn()
    {
        if (_activeCompanionTransform is { } body && _activeCompanionPetId is { } petId)
            positions.UnregisterCompanionPet(petId, body);
        if (_combatCompanionUnit is { IsExist: true } unit)
        {
            // The pet is only hidden, because it is carrying the player.
            if (IsRiding)
                unit.State.Attributes.TryApply(UnitAttributesUtility.Invisible);
            companionsManager.Destroy(unit);
        }
        if (_follower is { IsAlive: true } follower)
            follower.Destroy();
        _activeCompanionPetId = null;
        _activeCompanionTransform = null;
        _combatCompanionUnit = null;
        _follower = null;
    }
}

/// Trots beside an owner on the ground, and flies beside the shoulder of one who moves through the air.
public sealed class PetCompanionFollower : SceneComponent
{
    private const float LeastWaySquared = 0.001f;

    /// Metres a second from which the pet looks in the direction it moves.
    private const float TrotSpeed = 0.8f;

    /// The free radius that the pet needs, in metres.
    private const float Radius = 0.45f;

    private Vector3 _velocity;
    private float _seed;

    [Newtonsoft.Json.JsonIgnore]
    public Transform? Target { get; set; }

    /// The pet's place relative to the target; on the ground the height is ignored. Ahead on the right there is free space on the screen.
    public Vector3 Offset { get; init; } = new(1.2f, 1.2f, 1.1f);
    public float PositionSmoothTime { get; init; } = 0.18f;
    public float RotationSpeed { get; init; } = 8;
    public float HoverAmplitude { get; init; } = 0.12f;
    public float HoverSpeed { get; init; } = 2.5f;

    public void Initialize(Transform target)
    {
        Target = target;
        _seed = Dice.NextSingle() * 10;
        Transform.Position = FindPlace(target, IsFlying(target));
    }

    protected override void OnLateFrame()
    {
        if (Target is not { IsAlive: true } target)
            return;
        var isFlying = IsFlying(target);
        Transform.Position = Vector3.Smooth(
            Transform.Position,
            FindPlace(target, isFlying),
            ref _velocity,
            PositionSmoothTime,
            Clock.RealDelta
        );
        var way = _velocity.Flat.Length() > TrotSpeed ? _velocity.Flat : (target.Position - Transform.Position).Flat;
        if (way.LengthSquared() > LeastWaySquared)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Quaternion.Look(way), (RotationSpeed * Clock.RealDelta).Clamped01);
    }

    private static bool IsFlying(Transform target) => target.Find<IUnit>(In.Parents) is not { } friend || !friend.StaysOnGround();

    private Vector3 FindPlace(Transform target, bool isFlying) =>
        isFlying
            ? PetRoom.Aloft(target, Offset, Radius) + Vector3.Up * (HoverAmplitude * MathF.Sin(((float)Clock.RealNow + _seed) * HoverSpeed))
            : PetRoom.Beside(target, Offset, Radius);
}
