namespace Korrin.World;

/// Reports the containers within the player's reach to the service.
public sealed class LootBoxDetector : NearbyDetector<BaseLootBoxObject>
{
    private ILootBoxService _lootBoxService = null!;
    private IPlayerProvider _playerProvider = null!;

    protected override Layers Layers { get; } = Layer.Named("LootBox");

    /// The detector of the hero who has replaced this one; null while this hero is in play.
    private LootBoxDetector? Successor =>
        _playerProvider.Unit is { } player && player != Unit ? player.Body.Transform.Find<LootBoxDetector>(In.AllChildren) : null;

    public void Construct(ILootBoxService lootBoxService, IPlayerProvider playerProvider) =>
        (_lootBoxService, _playerProvider) = (lootBoxService, playerProvider);

    protected override void OnNear(BaseLootBoxObject thing) => _lootBoxService.AddLootBox(thing);

    protected override void OnFar(BaseLootBoxObject thing)
    {
        if (Successor?.Near.Contains(thing) != true)
            _lootBoxService.RemoveLootBox(thing);
    }

    protected override void OnGone()
    {
        if (Successor is null)
            _lootBoxService.RemoveAllLootBoxes();
    }
}
