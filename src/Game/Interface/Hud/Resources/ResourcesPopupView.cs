/*
 * Shows one resource's amount and icon and offers a button to the cash shop. OnBind connects
 * everything: the amount, icon and button visibility flow from the model to the widgets, and a
 * click runs the model's command.
 */
using R3;

namespace Korrin.UI;

/// How much the player has of one resource.
public sealed class ResourcesPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<int> ResourceAmount { get; } = new();
    public ReactiveProperty<Sprite?> ResourceIcon { get; } = new();
    public IActionCommand OpenCashShop { get; } = new ActionCommand();
    public ReactiveProperty<bool> IsAddVisible { get; } = new();
    public INotifyCommand<ResourceType> SetCounterTo { get; } = new NotifyCommand<ResourceType>();
}

public sealed class ResourcesPopupView : PopupViewBase<ResourcesPopupViewModel>
{
    public required CountingLabel ResourceLabel { get; init; }
    public required Picture ResourceIcon { get; init; }
    public required Button ShopButton { get; init; }

    protected override void OnBind(ResourcesPopupViewModel model)
    {
        Follow(model.ResourceAmount, amount => ResourceLabel.Value = amount);
        Follow(
            model.ResourceIcon,
            icon =>
            {
                ResourceIcon.Sprite = icon;
                // A new icon can mean another resource, so the label starts over instead of going
                // on from the former number.
                ResourceLabel.BeginAnew();
            }
        );
        OnClick(ShopButton, model.OpenCashShop);
        Follow(model.IsAddVisible, isVisible => ShopButton.SceneObject.IsActive = isVisible);
    }
}
