namespace Korrin.World;

/// A picnic basket that a crab has put down.
public sealed class BeachBasketLootBox : BaseLootBoxObject
{
    private const string LootBoxOpenSoundKey = "BasketOpen";

    public required LootBoxLid Lid { get; init; }

    public override LootBoxType LootBoxType => LootBoxType.BeachBasket;
    public override bool IsAdsEnabled => false;

    /// Shows the basket open, as it stays after it was collected.
    public override void SetCollected()
    {
        base.SetCollected();
        Lid.Open();
    }

    protected override async Task OpenLootBox()
    {
        RememberOpened(progress => progress.OpenedBeachBaskets);
        SignalBus.Fire(new OpenBeachBasketLootBoxSignal(Id));
        GlobalAudioPlayer.PlaySFXAtPosition(LootBoxOpenSoundKey, Transform.Position);
        GameMetricWriter.WriteMetric(new OpenLootBoxMetric(LootBoxType, DistrictIdProvider.GetUnlockedDistrictId(Transform.Position)));
        Lid.Open();
        await Wait.Seconds(Lid.OpenSeconds);
    }
}
