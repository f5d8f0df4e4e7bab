namespace Korrin.Common.Metagame.Utils;

public static class ContentUtils
{
    /// All that is no resource, then one item for each kind of resource, which looks like the first of its kind.
    public static IReadOnlyList<ContentItem> AppendItemsByContentType(this IEnumerable<ContentItem>? contentSet)
    {
        var items = contentSet?.ToList() ?? [];
        var resources = items.Where(item => item.Content is ResourceContent).ToList();
        var merged = resources.Select(ResourceOf).AppendResources([]).Select(resource =>
        {
            var first = resources.First(item => ResourceOf(item).IsMatch(resource));
            return new ContentItem(new ResourceContent(resource), first.Rarity, first.IsHide);
        });
        return [.. items.Except(resources), .. merged];
    }

    private static IResource ResourceOf(ContentItem item) => ((ResourceContent)item.Content).Resource;
}
