using R3;

namespace Korrin.UI;

/// A button for something in the world. Returned to the pool it hides and waits for its next use.
public interface IInteractiveButtonViewModel : IComponentViewModel
{
    ReactiveProperty<Transform?> ViewTransform { get; }
    PriceViewModel Price { get; }
    IActionCommand Click { get; }
    ReactiveProperty<bool> IsReturnedToPool { get; }
}

/// What the three kinds have in common. Texts are terms.
public abstract class InteractiveButtonViewModel : ComponentViewModelBase, IInteractiveButtonViewModel
{
    public ReactiveProperty<string> LabelId { get; } = new("");
    public ReactiveProperty<bool> IsReturnedToPool { get; } = new();
    public ReactiveProperty<Transform?> ViewTransform { get; } = new();
    public PriceViewModel Price { get; } = new();
    public IActionCommand Click { get; } = new ActionCommand();
}

public sealed class LabelInteractiveButtonViewModel : InteractiveButtonViewModel;

/// Something with a picture, on a ground that tells how rare it is.
public abstract class OfferInteractiveButtonViewModel : InteractiveButtonViewModel
{
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<Sprite?> Frame { get; } = new();
    public ReactiveProperty<Color> RarityColor { get; } = new();
}

public sealed class PayInteractiveButtonViewModel : OfferInteractiveButtonViewModel
{
    public ReactiveProperty<string> ItemName { get; } = new("");
}

public sealed class BuyInteractiveButtonViewModel : OfferInteractiveButtonViewModel
{
    public ReactiveProperty<string> ObtainLabelId { get; } = new("");
}
