/*
 * Draws the contents of a reward pack from its configuration. Either each configured entry is
 * dropped, or a number of draws is made, each picking a rarity first and then a weighted entry of
 * that rarity. Contents are cloned, so that receivers do not work on the configuration's objects.
 */
namespace Korrin.Common.Metagame.Entities;

/// A bag of rewards: all of them, or some by luck.
public sealed class ContentPack(ContentPackId id, IContentPackConfiguration contentPackConfiguration, IRandomService randomService)
{
    public ContentPackId Id { get; } = id.NotEmpty();

    public IReadOnlyList<ContentItem> DropContent()
    {
        if (contentPackConfiguration.ShouldDropAll(Id))
            return
            [
                .. contentPackConfiguration
                    .GetContentDrop(Id)
                    .Select(entry => new ContentItem(entry.Drop.Content.Clone(), entry.Rarity, true)),
            ];

        var dropped = new List<IContent>();
        var items = new List<ContentItem>();
        for (var left = contentPackConfiguration.GetDropCount(Id, randomService); left > 0; left--)
        {
            var rarity = contentPackConfiguration.GetDropRarity(Id, randomService);
            // Leaves out what matches an earlier draw: of three draws, the last avoids two
            // contents.
            var candidates = contentPackConfiguration.GetContentDrop(Id, rarity).Where(entry => !dropped.Exists(entry.Content.IsMatch));
            var drawn = candidates.SelectWeightedRandom(entry => entry.Weight, randomService)!.Content;
            dropped.Add(drawn);
            items.Add(new(drawn.Clone(), rarity, true));
        }
        return items;
    }
}
