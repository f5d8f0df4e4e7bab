namespace Korrin.World;

/// A box with a hero in it who would like to get out.
public sealed class HeroLootBox : BaseLootBoxObject
{
    private IHeroBoxConfiguration _configuration = null!;
    private ILootBoxService _lootBoxService = null!;

    public required CharacterId CharacterId { get; init; }
    public required Throwable Throwable { get; init; }

    public override LootBoxType LootBoxType => _configuration.GetInfo(CharacterId).LootBoxType;

    /// Heroes are let out without an advertisement.
    public override bool IsAdsEnabled => false;

    public void Construct(IHeroBoxConfiguration configuration, ILootBoxService lootBoxService)
    {
        _configuration = configuration;
        _lootBoxService = lootBoxService;
    }

    public void EnableHighlight()
    {
        if (Find<BaseHeroSenseObject>() is { } sensed)
            sensed.EnableHighlight();
    }

    public override void SetCollected()
    {
        base.SetCollected();
        Throwable.Release();
    }

    protected override void OnEnabled()
    {
        IsCollected = false;
        EnableColliders();
    }

    protected override string HeroSenseId => $"{nameof(HeroLootBox)}_{CharacterId}";

    protected override void OnDisabled() => _lootBoxService.RemoveLootBox(this);

    protected override Task OpenLootBox()
    {
        PlayOpenedEffect();
        return Task.CompletedTask;
    }
}
