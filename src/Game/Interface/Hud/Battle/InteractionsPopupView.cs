using R3;

namespace Korrin.UI;

/// The button that uses the thing beside the player.
public sealed class InteractionsPopupViewModel : PopupViewModelBase
{
    /// A term.
    public ReactiveProperty<string> InteractionButtonLabel { get; } = new("");

    /// True when the thing cannot be used now.
    public ReactiveProperty<bool> IsImageEnabled { get; } = new();
    public ReactiveProperty<bool> IsCarInImageEnabled { get; } = new();
    public INotifyCommand<bool> SetActiveButton { get; } = new NotifyCommand<bool>();

    /// Moves down to make room for another button above.
    public INotifyCommand<bool> MoveVertical { get; } = new NotifyCommand<bool>();
    public IActionCommand InteractionClick { get; } = new ActionCommand();
}

public sealed class InteractionsPopupView : PopupViewBase<InteractionsPopupViewModel>
{
    public required LocalizedLabel ButtonLabel { get; init; }
    public required Button Button { get; init; }
    public required SceneObject Root { get; init; }
    public required SceneObject ImageGameObject { get; init; }
    public required SceneObject CarInImageGameObject { get; init; }
    public required UiBox ButtonRectTransform { get; init; }

    /// The button's height after it has moved down.
    public float YOffset { get; init; } = -92;

    protected override void OnBind(InteractionsPopupViewModel model)
    {
        Follow(model.InteractionButtonLabel, ButtonLabel.SetTermOrRawText);
        Follow(model.IsImageEnabled, isShown => ImageGameObject.IsActive = isShown);
        Follow(model.IsCarInImageEnabled, isShown => CarInImageGameObject.IsActive = isShown);
        Obey(model.SetActiveButton, isActive => Root.IsActive = isActive);
        Obey(model.MoveVertical, isDown => ButtonRectTransform.Offset = ButtonRectTransform.Offset with { Y = isDown ? YOffset : 0 });
        OnClick(Button, model.InteractionClick);
    }
}
