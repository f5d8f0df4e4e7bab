namespace Korrin.World;

/// A three hundred years old chest that yawns from time to time. Once opened it stays open.
public sealed class WizardsChestLootbox : BaseLootBoxObject
{
    private const string LootBoxOpenSoundKey = "ChestLootBox_OpenChest";
    private const string YawnSoundKey = "ChestYawn";

    /// The lid's movement during a yawn: the share of its full angle, and the seconds for opening and closing.
    private const float YawnWidth = 0.3f;
    private const float YawnIn = 0.75f;
    private const float YawnOut = 0.35f;
    private const float HearingDistance = 45;

    private readonly InteractionRun _actions = new();
    private ILootBoxService _lootBoxService = null!;
    private IPlayerProvider _playerProvider = null!;
    private Container _container = null!;

    public required LootBoxLid Lid { get; init; }

    /// The collider of the closed lid. It is removed on opening, so that a hero who stands on it sinks into the chest.
    public SceneObject? Closed { get; init; }
    public DesignerActions OpenEvents { get; init; } = new();

    /// Actions that are repeated until the chest is opened, and actions for its opening.
    public IReadOnlyList<IInteractionAction> IdleActions { get; init; } = [];
    public IReadOnlyList<IInteractionAction> OpenActions { get; init; } = [];

    public override LootBoxType LootBoxType => LootBoxType.WizardsChest;
    public override bool IsAdsEnabled => false;

    public void Construct(ILootBoxService lootBoxService, IPlayerProvider playerProvider, Container container)
    {
        _lootBoxService = lootBoxService;
        _playerProvider = playerProvider;
        _container = container;
    }

    /// Yawns if the player is near enough to hear it.
    public void Yawn()
    {
        if (IsCollected || !_playerProvider.IsPlayerNear(Transform.Position, HearingDistance))
            return;
        GlobalAudioPlayer.PlaySFXAtPosition(YawnSoundKey, Transform.Position);
        Lid.OpenPartly(YawnWidth, YawnIn);
        StartRoutine(
            CoroutineExtention.WaitAndStart(
                YawnIn,
                () =>
                {
                    if (!IsCollected)
                        Lid.OpenPartly(0, YawnOut);
                }
            )
        );
    }

    /// Closes and refills the chest.
    public void PrepareForReuse()
    {
        Lid.Shut();
        Closed?.IsActive = true;
        IsCollected = false;
        EnableColliders();
    }

    public override void SetCollected()
    {
        base.SetCollected();
        Closed?.IsActive = false;
        Lid.Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var action in IdleActions.Concat(OpenActions))
            action.Initialize(_container);
    }

    protected override void OnEnabled() => _actions.Idle(IdleActions, Gone).Forget();

    protected override void OnDisabled()
    {
        _actions.StopIdle();
        _actions.StopInteraction();
        _lootBoxService.RemoveLootBox(this);
    }

    protected override Task OpenLootBox()
    {
        OpenEvents.Run();
        _actions.StopIdle();
        // Chests that were created as a reward have no number and are not saved.
        if (Id >= 0)
            RememberOpened(progress => progress.OpenedChest);
        var district = DistrictIdProvider.GetUnlockedDistrictId(Transform.Position);
        SignalBus.Fire(new OpenChestLootBoxSignal(Id, SceneId!));
        Analytics.LocationLootBoxOpened(AnalyticEvent.LocationLootboxOpened, Id, district?.ToString() ?? "");
        GlobalAudioPlayer.PlaySFXAtPosition(LootBoxOpenSoundKey, Transform.Position);
        PlayOpenedEffect();
        _actions.Once(OpenActions, Gone).Forget();
        return Task.CompletedTask;
    }
}
