namespace Korrin.Common.Metagame.Configuration.Data.Progressions;

/// The picture of a heap of cash from this amount on.
public sealed class CashIconConfig
{
    public int MinAmount { get; set; }
    public SpriteAssetId IconId { get; set; } = null!;
}

/// In rising order.
public sealed class CashIconSetConfig : ListConfigAsset<CashIconConfig>;
