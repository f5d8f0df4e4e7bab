namespace Korrin.World;

/// Picks up what lies near.
public sealed class CollectablesCollector : NearbyDetector<CollectableLoot>
{
    private IContentService _contentService = null!;

    protected override Layers Layers { get; } = Layer.Named("LootBox");

    public void Construct(IContentService contentService) => _contentService = contentService;

    protected override void OnNear(CollectableLoot thing)
    {
        if (thing.Collect(Unit) && thing.Reward is { } reward) _contentService.TryApplyContent(reward);
    }
}
