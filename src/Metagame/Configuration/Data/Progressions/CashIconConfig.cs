namespace Korrin.Common.Metagame.Configuration.Data.Progressions;

/// The picture of a heap of cash from this amount on.
public sealed class CashIconConfig
{
    public int MinAmount { get; set; }
    public SpriteAssetId IconId { get; set; } = null!;
}

/// All icons of cash, in rising order of amounts.
public sealed class CashIconSetConfig : ListConfigAsset<CashIconConfig>;
