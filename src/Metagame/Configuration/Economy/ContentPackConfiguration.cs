/*
 * Answers what a content pack can drop. The number of entries and the rarity are two separate
 * draws by weight, while the content lists come back whole, so choosing entries from them is up to
 * the caller. Lookups share Get, which passes the id through NotEmpty first.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IContentPackConfiguration
{
    bool ShouldDropAll(ContentPackId contentPackId);

    /// How many entries to draw. This number is itself drawn by weight.
    int GetDropCount(ContentPackId contentPackId, IRandomService randomService);
    Rarity GetDropRarity(ContentPackId contentPackId, IRandomService randomService);
    IReadOnlyList<(ContentDropData Drop, Rarity Rarity)> GetContentDrop(ContentPackId contentPackId);
    IReadOnlyList<ContentDropData> GetContentDrop(ContentPackId contentPackId, Rarity rarity);
}

public sealed class ContentPackConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IContentPackConfiguration
{
    public bool ShouldDropAll(ContentPackId contentPackId) => Get(contentPackId).DropAll;

    /// <summary>
    /// Weights are relative: with weight 3 for one entry and 1 for two, about three draws in four
    /// give one. DropCountSet must offer a choice, as the result is used without a null check.
    /// </summary>
    public int GetDropCount(ContentPackId contentPackId, IRandomService randomService) =>
        Get(contentPackId).DropCountSet.SelectWeightedRandom(choice => choice.Weight, randomService)!.Count;

    public Rarity GetDropRarity(ContentPackId contentPackId, IRandomService randomService) =>
        Get(contentPackId).DropRaritySet.SelectWeightedRandom(choice => choice.Weight, randomService)!.Rarity;

    /// <summary>
    /// Flattens the sets into one list and keeps with each drop the rarity of its set: sets of 2
    /// and 3 drops give 5 pairs, in the order of the sets.
    /// </summary>
    public IReadOnlyList<(ContentDropData Drop, Rarity Rarity)> GetContentDrop(ContentPackId contentPackId) =>
        Get(contentPackId).DropSet.SelectMany(set => set.ContentDrop, (set, drop) => (drop, set.Rarity)).ToList();

    public IReadOnlyList<ContentDropData> GetContentDrop(ContentPackId contentPackId, Rarity rarity) =>
        Get(contentPackId).GetContentPackDropConfig(rarity).ContentDrop;

    private ContentPackConfig Get(ContentPackId contentPackId) => Config.GetContentPackConfig(contentPackId.NotEmpty());
}
