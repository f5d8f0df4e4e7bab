/*
 * Describes a pack by three lists that depend on each other: weighted counts, weighted rarities,
 * and the content for each rarity. GetContentPackDropConfig leads from a rarity to its content, so
 * a rarity named in DropRaritySet needs an entry in DropSet too.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

/// Content that is given all at once, or drawn: first how many, then for each its rarity, then an entry of that rarity.
public sealed class ContentPackConfig(
    ContentPackId id,
    bool dropAll,
    List<ContentPackDropCountConfig>? dropCountSet,
    List<ContentPackDropRarityConfig>? dropRaritySet,
    List<ContentPackDropConfig>? dropSet
)
{
    public ContentPackId Id { get; set; } = id;
    public bool DropAll { get; set; } = dropAll;
    /// <summary>
    /// A null argument becomes an empty list here and in the next two properties, but the setters
    /// do not repeat this.
    /// </summary>
    public List<ContentPackDropCountConfig> DropCountSet { get; set; } = dropCountSet ?? [];
    public List<ContentPackDropRarityConfig> DropRaritySet { get; set; } = dropRaritySet ?? [];
    public List<ContentPackDropConfig> DropSet { get; set; } = dropSet ?? [];

    /// <summary>
    /// Uses GetSingle, not the GetFirst of GameConfig's lookups, so keep one entry for each rarity.
    /// </summary>
    public ContentPackDropConfig GetContentPackDropConfig(Rarity rarity) =>
        DropSet.GetSingle(rarity, static (drop, rarity) => drop.Rarity == rarity, "with rarity");
}

public sealed class ContentPackDropCountConfig
{
    public int Count { get; set; }
    public int Weight { get; set; }
}

public sealed class ContentPackDropRarityConfig
{
    public Rarity Rarity { get; set; }
    public int Weight { get; set; }
}

public sealed class ContentPackDropConfig
{
    public Rarity Rarity { get; set; }
    public List<ContentDropData> ContentDrop { get; set; } = [];
}

public sealed class ContentPackSetConfig : ListConfigAsset<ContentPackConfig>;
