namespace Korrin.World;

/// It has slept for three hundred years, and yawns. Once open it stays as it is.
public sealed class WizardsChestLootbox : BaseLootBoxObject
{
    private const string LootBoxOpenSoundKey = "ChestLootBox_OpenChest", YawnSoundKey = "ChestYawn";
    /// The lid follows the sound: a share of its way, seconds up and down.
    private const float YawnWidth = 0.3f, YawnIn = 0.75f, YawnOut = 0.35f;
    private const float HearingDistance = 45;

    private static readonly Interval Sleep = new(4, 9);

    private ILootBoxService _lootBoxService = null!;
    private IPlayerProvider _playerProvider = null!;

    public required LootBoxLid Lid { get; init; }
    public DesignerActions OpenEvents { get; init; } = new();

    public override LootBoxType LootBoxType => LootBoxType.WizardsChest;
    public override bool IsAdsEnabled => false;

    public void Construct(ILootBoxService lootBoxService, IPlayerProvider playerProvider) => (_lootBoxService, _playerProvider) = (lootBoxService, playerProvider);

    /// Shut and full again.
    public void PrepareForReuse()
    {
        Lid.Shut();
        IsCollected = false;
        EnableColliders();
    }

    public override void SetCollected()
    {
        base.SetCollected();
        Lid.Open();
    }

    protected override void OnEnabled() => StartRoutine(Yawn());
    protected override void OnDisabled() => _lootBoxService.RemoveLootBox(this);

    protected override Task OpenLootBox()
    {
        OpenEvents.Run();
        // What was put down as a reward is not remembered.
        if (Id >= 0) RememberOpened(progress => progress.OpenedChest);
        var district = DistrictIdProvider.GetUnlockedDistrictId(Transform.Position);
        SignalBus.Fire(new OpenChestLootBoxSignal(Id, SceneId!));
        Analytics.LocationLootBoxOpened("LocationLootboxOpened", Id, district?.ToString() ?? "");
        GlobalAudioPlayer.PlaySFXAtPosition(LootBoxOpenSoundKey, Transform.Position);
        PlayOpenedEffect();
        return Task.CompletedTask;
    }

    private Routine Yawn()
    {
        while (true)
        {
            yield return Wait.Seconds(RandomServiceProvider.GetDefault().Range(Sleep.Min, Sleep.Max));
            if (IsCollected) yield break;
            if (_playerProvider is not { IsUnitExist: true, Unit: { } player } || Vector3.DistanceSquared(player.Body.Position, Transform.Position) > HearingDistance * HearingDistance) continue;
            GlobalAudioPlayer.PlaySFXAtPosition(YawnSoundKey, Transform.Position);
            Lid.OpenPartly(YawnWidth, YawnIn);
            yield return Wait.Seconds(YawnIn);
            if (IsCollected) yield break;
            Lid.OpenPartly(0, YawnOut);
        }
    }
}
