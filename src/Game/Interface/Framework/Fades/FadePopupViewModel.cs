namespace Korrin.UI;

public sealed class FadePopupViewModel : PopupViewModelBase
{
    public bool IsShown { get; set; }

    /// Executed when the screen is dark, or when the fade was ended before.
    public IActionCommand OnFadeAnimationFinish { get; } = new ActionCommand();
}
