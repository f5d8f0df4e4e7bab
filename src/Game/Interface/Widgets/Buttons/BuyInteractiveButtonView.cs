/*
 * Binds an offer's obtain text, pictures, rarity colour and price to the button's widgets, on top
 * of what the base class binds.
 */
namespace Korrin.UI;

public sealed class BuyInteractiveButtonView : InteractiveButtonView<BuyInteractiveButtonViewModel>
{
    public required PriceView PriceView { get; init; }
    public required LocalizedLabel ObtainLabel { get; init; }
    public required Picture Image { get; init; }
    public required Picture Frame { get; init; }

    /// A rim around the frame.
    public required Picture Rim { get; init; }

    protected override void OnBind(BuyInteractiveButtonViewModel model)
    {
        // Binds the label, the click and the hiding in the pool; without it the button would not
        // react.
        base.OnBind(model);
        Follow(model.ObtainLabelId, ObtainLabel.SetTermOrRawText);
        Follow(model.Icon, sprite => Image.Sprite = sprite);
        Follow(model.Frame, sprite => Frame.Sprite = sprite);
        Follow(model.RarityColor, color => Rim.Color = color);
        Show(PriceView, model.Price);
    }
}
