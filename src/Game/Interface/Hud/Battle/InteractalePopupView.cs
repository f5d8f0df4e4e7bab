namespace Korrin.UI;

public sealed class InteractalePopupView : PopupViewBase<InteractablePopupViewModel>
{
    public required Transform ButtonsParent { get; init; }

    protected override void OnBind(InteractablePopupViewModel model)
    {
        ShowEach(model.PayButtons, ButtonsParent);
        ShowEach(model.BuyButtons, ButtonsParent);
        ShowEach(model.LabelButtons, ButtonsParent);
    }
}
