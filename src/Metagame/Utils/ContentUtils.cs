using Korrin.Common.Metagame.Entities;

namespace Korrin.Common.Metagame.Utils;

public static class ContentUtils
{
    /// Merges all items with the same currency into one at the end of the list. The merged item looks like the first of them.
    public static IReadOnlyList<ContentItem> AppendItemsByContentType(this IEnumerable<ContentItem>? contentSet)
    {
        ContentItem[] items = [.. contentSet ?? []];
        var sums = items.Select(item => item.Content).OfType<ResourceContent>().Select(content => content.Resource).AppendResources([]);
        return [.. items.Where(item => item.Content is not ResourceContent), .. sums.Select(ItemOf)];

        ContentItem ItemOf(IResource sum)
        {
            var first = items.First(item => item.Content is ResourceContent content && content.Resource.IsMatch(sum));
            return new(new ResourceContent(sum), first.Rarity, first.IsHide);
        }
    }
}
