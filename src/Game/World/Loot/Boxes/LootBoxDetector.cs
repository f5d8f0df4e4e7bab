namespace Korrin.World;

/// Tells the service which boxes the player can reach.
public sealed class LootBoxDetector : NearbyDetector<BaseLootBoxObject>
{
    private ILootBoxService _lootBoxService = null!;

    protected override Layers Layers { get; } = Layer.Named("LootBox");

    public void Construct(ILootBoxService lootBoxService) => _lootBoxService = lootBoxService;

    protected override void OnNear(BaseLootBoxObject thing) => _lootBoxService.AddLootBox(thing);

    protected override void OnFar(BaseLootBoxObject thing) => _lootBoxService.RemoveLootBox(thing);

    protected override void OnGone() => _lootBoxService.RemoveAllLootBoxes();
}
