/*
 * Holds the look of each offer rarity, with a default frame and a default colour for rarities that
 * are not listed.
 */
namespace Korrin.UI;

/// Frames and colours of offers.
public sealed class OfferRarityConfig : Asset
{
    public SpriteAssetId DefaultFrame { get; init; } = new();
    public Color DefaultColor { get; init; } = Theme.Raised;
    public List<ColorByRarity> ColorByRarities { get; init; } = [];
    public Dictionary<OfferRarity, Color> ColorMap { get; init; } = [];

    /// <summary>
    /// An entry with an empty frame id is passed over, so a later entry of the same rarity can
    /// still match before the default is used.
    /// </summary>
    public SpriteAssetId GetFrame(OfferRarity rarity) =>
        ColorByRarities.Find(entry => entry.Rarity == rarity && entry.Frame.ToString() is { Length: > 0 })?.Frame ?? DefaultFrame;

    public Color GetColor(OfferRarity rarity) => ColorMap.GetValueOrDefault(rarity, DefaultColor);
}

public sealed record ColorByRarity
{
    public OfferRarity Rarity { get; init; }
    public SpriteAssetId Frame { get; init; } = new();
}
