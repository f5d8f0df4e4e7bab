/*
 * Shows a resource's icon and amount as they change in a ResourceViewModel. On binding, the view
 * also puts its transform into the model, where others can read the place of the widget.
 */
using System.Globalization;
using R3;

namespace Korrin.UI;

public sealed class ResourceViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Sprite?> IconSprite { get; } = new();
    public ReactiveProperty<int> Amount { get; } = new();
    public ReactiveProperty<Transform?> ViewTransform { get; } = new();
}

/// An icon with an amount.
public sealed class ResourceView : ComponentViewBase<ResourceViewModel>
{
    /// <summary>
    /// Must keep the place {0} for the number: an amount of 5 becomes "+5".
    /// </summary>
    public string AmountTextFormat { get; init; } = "+{0}";
    public required Picture Icon { get; init; }
    public required Label AmountLabel { get; init; }

    protected override void OnBind(ResourceViewModel model)
    {
        Follow(model.IconSprite, sprite => Icon.Sprite = sprite);
        Follow(model.Amount, amount => AmountLabel.Text = string.Format(CultureInfo.InvariantCulture, AmountTextFormat, amount));
        model.ViewTransform.Value = Transform;
    }
}
