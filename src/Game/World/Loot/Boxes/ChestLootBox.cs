namespace Korrin.World;

/// A sea chest. Its lid opens, and then it disappears.
public sealed class ChestLootBox : LootBoxWithBeacon
{
    private const string LootBoxOpenSoundKey = "ChestLootBox_OpenChest";
    private const float VanishSeconds = 0.5f;

    public required LootBoxLid Lid { get; init; }
    public bool IsAdNeeded { get; init; } = true;

    /// Leaves this chest out of goals, counters and statistics.
    public bool IsSendingGameMetricBlocked { get; init; }

    /// Seconds between opening and disappearing.
    public float TimeToDisappear { get; init; } = 1.6f;

    public override LootBoxType LootBoxType => LootBoxType.Chest;
    public override bool IsAdsEnabled => IsAdNeeded;

    public override void SetCollected()
    {
        base.SetCollected();
        SceneObject.IsActive = false;
    }

    protected override async Task OpenLootBox()
    {
        Beacon?.IsActive = false;
        RememberOpened(progress => progress.OpenedChest);

        // Chests in the halls below the city belong to no district: the district's board counts only those in its streets.
        var district = Places.RoomAt(Transform.Position) is null ? DistrictIdProvider.GetUnlockedDistrictId(Transform.Position) : null;
        SignalBus.Fire(new OpenChestLootBoxSignal(Id, SceneId!));
        GlobalAudioPlayer.PlaySFXAtPosition(LootBoxOpenSoundKey, Transform.Position);
        if (!IsSendingGameMetricBlocked)
            GameMetricWriter.WriteMetric(new OpenLootBoxMetric(LootBoxType, district));
        Analytics.LocationLootBoxOpened(AnalyticEvent.LocationLootboxOpened, Id, district?.ToString() ?? "");

        Lid.Open();
        PlayOpenedEffect();
        await Wait.Seconds(TimeToDisappear - VanishSeconds);
        if (!this.IsAlive)
            return;
        Tween.Scale(Transform, Vector3.Zero, VanishSeconds).With(Ease.BackIn);
        await Wait.Seconds(VanishSeconds);
    }
}
