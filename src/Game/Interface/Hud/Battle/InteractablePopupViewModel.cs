namespace Korrin.UI;

/// The buttons of things in the world that are ready to use. Free ones stay in the lists and hide.
public sealed class InteractablePopupViewModel : PopupViewModelBase
{
    public ReactiveList<PayInteractiveButtonViewModel> PayButtons { get; } = new();
    public ReactiveList<BuyInteractiveButtonViewModel> BuyButtons { get; } = new();
    public ReactiveList<LabelInteractiveButtonViewModel> LabelButtons { get; } = new();
}
