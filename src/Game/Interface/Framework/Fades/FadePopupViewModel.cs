namespace Korrin.UI;

public sealed class FadePopupViewModel : PopupViewModelBase
{
    public bool IsShown { get; set; }

    /// Told when it is dark, or something else has ended the way there.
    public IActionCommand OnFadeAnimationFinish { get; } = new ActionCommand();
}
