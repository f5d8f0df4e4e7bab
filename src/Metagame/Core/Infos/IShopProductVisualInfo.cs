namespace Korrin.Common.Metagame.Core;

public interface IShopProductVisualInfo
{
    OrderingInShopCategory OrderingInShopCategory { get; }
    Color FrameColor { get; }
    SpriteAssetId PriceButtonSpriteId { get; }
    LocalizationId? LocalizedLabelKey { get; }
    LocalizationId? LocalizedPriceKey { get; }
    LocalizationId? LocalizedPriceInfoKey { get; }
    TextAnchor LocalizedLabelAnchor { get; }
}
