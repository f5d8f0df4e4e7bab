namespace Korrin.UI;

/// The gamepad that somebody played with is gone: the game waits until a key or another pad says to go on.
public sealed class PadLostPopupViewModel : PopupViewModelBase
{
    public IActionCommand GoOn { get; } = new ActionCommand();
}

public sealed class PadLostPopupView : PopupViewBase<PadLostPopupViewModel>
{
    public required Button GoOnButton { get; init; }

    protected override void OnBind(PadLostPopupViewModel model) => OnClick(GoOnButton, model.GoOn);
}
