/*
 * Keeps the look of a product apart from its offer. The base class holds what the kinds have in
 * common, and ShopProductConfig refers to that class alone, so another kind of look can be added
 * without changing the product.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

/// How a product looks.
public abstract class AbstractShopProductVisualConfig : IShopProductVisualInfo
{
    public OrderingInShopCategory OrderingInShopCategory { get; set; }
    public Color FrameColor { get; set; }
    public TextAnchor LocalizedLabelAnchor { get; set; } = TextAnchor.UpperCenter;
    public LocalizationId? LocalizedLabelKey { get; set; }
    public LocalizationId? LocalizedPriceKey { get; set; }
    public LocalizationId? LocalizedPriceInfoKey { get; set; }
    /// <summary>
    /// Has a default, unlike the optional ids above, so a product whose data leaves it out still
    /// gets a button.
    /// </summary>
    public SpriteAssetId PriceButtonSpriteId { get; set; } = new("Shop_Button_Green");
}

public sealed class RegularShopProductVisualConfig : AbstractShopProductVisualConfig, IRegularShopProductVisualInfo
{
    public RegularShopProductSize Size { get; set; }
    public SpriteAssetId? BackgroundSpriteId { get; set; }
    public SpriteAssetId? ContentPreviewId { get; set; }
    public LocalizationId? LocalizedOfferDescriptionKey { get; set; }
    public LocalizationId? LocalizedStickyNoteKey { get; set; }
}
