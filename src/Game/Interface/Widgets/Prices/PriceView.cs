/*
 * Carries the values of a PriceViewModel, which PriceViewModelFactory fills, over to the widgets
 * of a template. Each property has its own follower, and a missing widget is passed over.
 */
namespace Korrin.UI;

/// The price of something. A template may leave out any part.
public sealed class PriceView : ComponentViewBase<PriceViewModel>
{
    public Picture? Icon { get; init; }
    public Label? AmountLabel { get; init; }
    public SceneObject? PricePanel { get; init; }
    public SceneObject? LoadingPanel { get; init; }

    /// Always shows the amount's label, with the text of the template.
    public bool ForceShowAmount { get; init; }

    protected override void OnBind(PriceViewModel model)
    {
        Follow(model.IconSprite, sprite => Icon?.Sprite = sprite);
        Follow(
            model.Amount,
            amount =>
            {
                if (!ForceShowAmount)
                    AmountLabel?.Text = IntFormatUtil.ToShortString(amount);
            }
        );
        // With ForceShowAmount the label stays on even for a free price, and since its text isn't
        // written above, the template's words remain.
        Follow(model.ShowAmountLabel, isShown => AmountLabel?.SceneObject.IsActive = isShown || ForceShowAmount);
        Follow(
            model.ShowLoading,
            isLoading =>
            {
                // The two panels exclude each other: one is on exactly while the other is off.
                PricePanel?.IsActive = !isLoading;
                LoadingPanel?.IsActive = isLoading;
            }
        );
        Follow(model.ShowIcon, isShown => Icon?.SceneObject.IsActive = isShown);
    }
}
