namespace Korrin.UI;

/// The buttons for usable things in the world. Unused ones stay in the lists, hidden.
public sealed class InteractablePopupViewModel : PopupViewModelBase
{
    public ReactiveList<PayInteractiveButtonViewModel> PayButtons { get; } = new();
    public ReactiveList<BuyInteractiveButtonViewModel> BuyButtons { get; } = new();
    public ReactiveList<LabelInteractiveButtonViewModel> LabelButtons { get; } = new();
}
