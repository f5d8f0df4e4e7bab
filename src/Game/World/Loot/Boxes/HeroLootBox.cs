namespace Korrin.World;

/// A box with a hero in it who would like to get out.
public sealed class HeroLootBox : BaseLootBoxObject
{
    /// Seconds for which the way is shown, and after which the mark is lit anew: by itself it goes out sooner.
    private const float LongestWay = 1800;
    private const float Renewal = 4;

    private readonly CoroutineContainer _guide = new();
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

    /// Marks the box until the player has opened it, however far away he is.
    public void EnableHighlight()
    {
        if (Find<BaseHeroSenseObject>() is { } sensed)
            _guide.Start(Guide(sensed));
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

    protected override void OnDisabled()
    {
        _guide.Stop();
        _lootBoxService.RemoveLootBox(this);
    }

    protected override Task OpenLootBox()
    {
        PlayOpenedEffect();
        return Task.CompletedTask;
    }

    private Routine Guide(BaseHeroSenseObject sensed)
    {
        for (var end = Clock.Now + LongestWay; Clock.Now < end && !IsCollected; )
        {
            sensed.EnableHighlight();
            yield return Wait.Seconds(Renewal);
        }
    }
}
