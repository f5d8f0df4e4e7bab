/*
 * Collects loot that comes within reach of the unit and applies its reward immediately, while the
 * hint for cash waits for the loot's collect event.
 */
namespace Korrin.World;

/// Picks up loot nearby.
public sealed class CollectablesCollector : NearbyDetector<CollectableLoot>
{
    private IContentService _contentService = null!;
    private UIHintService _hintService = null!;

    protected override Layers Layers { get; } = Layer.Named("LootBox");

    public void Construct(IContentService contentService, UIHintService hintService)
    {
        _contentService = contentService;
        _hintService = hintService;
    }

    protected override void OnNear(CollectableLoot thing)
    {
        // OnNear comes once per approach, so loot that refuses is tried again only after it has
        // left the reach and returned.
        if (!thing.Collect(Unit) || thing.Reward is not { } reward)
            return;
        _contentService.TryApplyContent(reward);
        if (reward is ResourceContent { Resource: Cash cash })
            thing.OnCollectEvent += () => _hintService.ShowCash(cash.Amount);
    }
}
