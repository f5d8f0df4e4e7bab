namespace Korrin.UI;

public sealed class FadePopupViewModel : PopupViewModelBase
{
    /// It is dark, or something else has ended the way there.
    public IActionCommand OnFadeAnimationFinish { get; } = new ActionCommand();
}
