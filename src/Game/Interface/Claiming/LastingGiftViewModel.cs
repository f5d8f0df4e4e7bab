using R3;

namespace Korrin.UI;

/// A gift that is looked at for a while before it can be put away.
public abstract class LastingGiftViewModel : PopupViewModelBase
{
    /// The button is there only then: what can be read can be pressed.
    public ReactiveProperty<bool> CanClose { get; } = new();
    public IActionCommand Close { get; } = new ActionCommand();
}
