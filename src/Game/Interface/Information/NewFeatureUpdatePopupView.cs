/*
 * Passes the clicks of two buttons on as commands, one to go back and one to look at the feature.
 * The view itself neither closes nor opens anything.
 */
namespace Korrin.UI;

/// Announces a new feature.
public sealed class NewFeatureUpdatePopupViewModel : PopupViewModelBase
{
    public IActionCommand Back { get; } = new ActionCommand();
    public IActionCommand LookAtFeatureClick { get; } = new ActionCommand();
}

public sealed class NewFeatureUpdatePopupView : PopupViewBase<NewFeatureUpdatePopupViewModel>
{
    public required Button CloseButton { get; init; }
    public required Button LookAtFeatureButton { get; init; }

    protected override void OnBind(NewFeatureUpdatePopupViewModel model)
    {
        OnClick(CloseButton, model.Back);
        OnClick(LookAtFeatureButton, model.LookAtFeatureClick);
    }
}
