using R3;

namespace Korrin.UI;

/// A window for a gift that can be closed only after a while.
public abstract class LastingGiftViewModel : PopupViewModelBase
{
    /// The close button is shown only while it can be pressed.
    public ReactiveProperty<bool> CanClose { get; } = new();
    public IActionCommand Close { get; } = new ActionCommand();
}
