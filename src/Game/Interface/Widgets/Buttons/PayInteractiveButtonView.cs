/*
 * Binds an offer's item name, pictures, rarity colour and price to the button's widgets, on top of
 * what the base class binds.
 */
namespace Korrin.UI;

public sealed class PayInteractiveButtonView : InteractiveButtonView<PayInteractiveButtonViewModel>
{
    public required PriceView PriceView { get; init; }
    public required LocalizedLabel ItemName { get; init; }
    public required Picture Icon { get; init; }
    public required Picture Frame { get; init; }

    /// A rim around the frame.
    public required Picture Rim { get; init; }

    protected override void OnBind(PayInteractiveButtonViewModel model)
    {
        // Also hands this button's transform to the model, besides binding label, click and pool
        // state.
        base.OnBind(model);
        Follow(model.ItemName, ItemName.SetTermOrRawText);
        Follow(model.Icon, sprite => Icon.Sprite = sprite);
        Follow(model.Frame, sprite => Frame.Sprite = sprite);
        Follow(model.RarityColor, color => Rim.Color = color);
        Show(PriceView, model.Price);
    }
}
