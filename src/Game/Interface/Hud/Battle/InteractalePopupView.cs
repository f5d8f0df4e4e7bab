/*
 * Puts the pay, buy and label buttons under one parent and, each late frame, gives the interaction
 * key to the first usable face among its children.
 */
namespace Korrin.UI;

public sealed class InteractalePopupView : PopupViewBase<InteractablePopupViewModel>
{
    private const string Key = "Interaction";

    public required Transform ButtonsParent { get; init; }

    protected override void OnBind(InteractablePopupViewModel model)
    {
        ShowEach(model.PayButtons, ButtonsParent);
        ShowEach(model.BuyButtons, ButtonsParent);
        ShowEach(model.LabelButtons, ButtonsParent);
    }

    /// Only the first button shows the key, because there is only one key.
    protected override void OnLateFrame()
    {
        var key = Key;
        foreach (var button in ButtonsParent.Children)
        {
            // A hidden button or one without a face does not use up the key.
            if (!button.SceneObject.IsActive || button.Find<ButtonFace>() is not { } face)
                continue;
            face.Action = key;
            key = "";
        }
    }
}
