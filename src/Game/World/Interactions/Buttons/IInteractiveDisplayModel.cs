namespace Korrin.UI;

/// The look of a button for a thing in the world.
public interface IInteractiveDisplayModel;

public record LabelInteractiveDisplayModel : IInteractiveDisplayModel
{
    public LocalizationId LabelId { get; init; } = new();
}

/// The look of an offer, with a picture and a name.
public record PayInteractiveDisplayModel : IInteractiveDisplayModel
{
    public SpriteAssetId IconId { get; init; } = new();
    public LocalizationId LabelId { get; init; } = new();
    public LocalizationId ItemName { get; init; } = new();
    public OfferRarity Rarity { get; init; }
}

/// The look of an offer without a price. Its type does not hide the price: the offer needs a `FreePrice` for that.
public sealed record AcceptInteractiveDisplayModel : PayInteractiveDisplayModel;

public record BuyInteractiveDisplayModel : IInteractiveDisplayModel
{
    public Sprite? Icon { get; init; }
    public LocalizationId Description { get; init; } = new();
    public LocalizationId ObtainLabel { get; init; } = new("common_button/GetOffer");
    public OfferRarity Rarity { get; init; }
}
