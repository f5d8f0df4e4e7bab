namespace Korrin.UI;

/// Shown when the player's gamepad is disconnected: the game is paused until the player continues with a key or another gamepad.
public sealed class PadLostPopupViewModel : PopupViewModelBase
{
    public IActionCommand GoOn { get; } = new ActionCommand();
}

public sealed class PadLostPopupView : PopupViewBase<PadLostPopupViewModel>
{
    public required Button GoOnButton { get; init; }

    protected override void OnBind(PadLostPopupViewModel model) => OnClick(GoOnButton, model.GoOn);
}
