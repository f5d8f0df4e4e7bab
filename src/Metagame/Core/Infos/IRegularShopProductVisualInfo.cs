namespace Korrin.Common.Metagame.Core;

public interface IRegularShopProductVisualInfo : IShopProductVisualInfo
{
    RegularShopProductSize Size { get; }
    SpriteAssetId? BackgroundSpriteId { get; }
    SpriteAssetId? ContentPreviewId { get; }
    LocalizationId? LocalizedOfferDescriptionKey { get; }
    LocalizationId? LocalizedStickyNoteKey { get; }
}
