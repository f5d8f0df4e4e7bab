namespace Korrin.World;

/// A picnic that a crab has put down.
public sealed class BeachBasketLootBox : BaseLootBoxObject
{
    private const string LootBoxOpenSoundKey = "BasketOpen";
    private const float VanishSeconds = 0.4f;

    public required LootBoxLid Lid { get; init; }

    public override LootBoxType LootBoxType => LootBoxType.BeachBasket;
    public override bool IsAdsEnabled => false;

    public override void SetCollected()
    {
        base.SetCollected();
        SceneObject.IsActive = false;
    }

    protected override async Task OpenLootBox()
    {
        RememberOpened(progress => progress.OpenedBeachBaskets);
        SignalBus.Fire(new OpenBeachBasketLootBoxSignal(Id));
        GlobalAudioPlayer.PlaySFXAtPosition(LootBoxOpenSoundKey, Transform.Position);
        GameMetricWriter.WriteMetric(new OpenLootBoxMetric(LootBoxType, DistrictIdProvider.GetUnlockedDistrictId(Transform.Position)));
        Lid.Open();
        await Wait.Seconds(Lid.OpenSeconds + VanishSeconds);
        if (!this.IsAlive)
            return;
        Tween.Scale(Transform, Vector3.Zero, VanishSeconds).With(Ease.BackIn);
        await Wait.Seconds(VanishSeconds);
    }
}
