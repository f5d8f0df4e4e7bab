namespace Korrin.World;

/// A box with a hero inside who has to be freed.
public sealed class HeroLootBox : BaseLootBoxObject
{
    /// Seconds for which the box is marked, and seconds after which the mark is renewed, because it disappears by itself sooner.
    private const float LongestWay = 1800;
    private const float Renewal = 1;

    /// Metres within which the hero inside calls the player, seconds of a call, and seconds until the next one: the box is dropped again
    /// after each fight, but the joke should not be repeated.
    private const float Earshot = 11;
    private const float CallLength = 3.6f;
    private const float CallPause = 900;
    private static readonly Vector3 OverLid = Vector3.Up * 2.4f;

    private readonly CoroutineContainer _guide = new();
    private readonly CoroutineContainer _calls = new();
    private IHeroBoxConfiguration _configuration = null!;
    private ILootBoxService _lootBoxService = null!;
    private IPlayerProvider _players = null!;
    private IUiHintService _hints = null!;
    private double _called = double.NegativeInfinity;

    public required CharacterId CharacterId { get; init; }
    public required Throwable Throwable { get; init; }

    /// The hero's line for a player who is near; null for none.
    public LocalizationId? Call { get; init; }

    public override LootBoxType LootBoxType => _configuration.GetInfo(CharacterId).LootBoxType;

    /// Freeing a hero needs no ad.
    public override bool IsAdsEnabled => false;

    public void Construct(
        IHeroBoxConfiguration configuration,
        ILootBoxService lootBoxService,
        IPlayerProvider players,
        IUiHintService hints
    )
    {
        _configuration = configuration;
        _lootBoxService = lootBoxService;
        _players = players;
        _hints = hints;
    }

    /// Marks the box at any distance, until it was opened or this many seconds have passed.
    public void EnableHighlight(float seconds = LongestWay)
    {
        if (Find<BaseHeroSenseObject>() is { } sensed)
            _guide.Start(Guide(sensed, seconds));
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
        if (Call is { } call)
            _calls.Start(CallOut(call));
    }

    protected override string HeroSenseId => $"{nameof(HeroLootBox)}_{CharacterId}";

    protected override void OnDisabled()
    {
        _guide.Stop();
        _calls.Stop();
        _lootBoxService.RemoveLootBox(this);
    }

    protected override Task OpenLootBox()
    {
        PlayOpenedEffect();
        return Task.CompletedTask;
    }

    private Routine CallOut(LocalizationId call)
    {
        while (!IsCollected)
        {
            yield return Wait.Seconds(1);
            if (
                Clock.Now < _called + CallPause
                || _players.Unit is not { IsExist: true } player
                || Vector3.Distance(player.Body.Position, Transform.Position) > Earshot
            )
                continue;
            _hints.ShowBubbleMessage(Transform, call, CallLength, OverLid);
            _called = Clock.Now;
        }
    }

    /// In the halls below the city the mark is hidden, because there is no direct way to the box.
    private Routine Guide(BaseHeroSenseObject sensed, float seconds)
    {
        for (var end = Clock.Now + seconds; Clock.Now < end && !IsCollected; )
        {
            if (_players.Unit is { IsExist: true } player && Places.RoomAt(player.Body.Position) is not null)
                sensed.DisableHighlight();
            else
                sensed.EnableHighlight();
            yield return Wait.Seconds(Renewal);
        }
    }
}
