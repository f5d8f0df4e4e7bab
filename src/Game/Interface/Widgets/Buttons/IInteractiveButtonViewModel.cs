using R3;

namespace Korrin.UI;

/// A button for a thing in the world. When it is returned to the pool, it is hidden until its next use.
public interface IInteractiveButtonViewModel : IComponentViewModel
{
    ReactiveProperty<Transform?> ViewTransform { get; }
    PriceViewModel Price { get; }
    IActionCommand Click { get; }
    ReactiveProperty<bool> IsReturnedToPool { get; }
}

/// The members that the three kinds have in common. Texts are terms.
public abstract class InteractiveButtonViewModel : ComponentViewModelBase, IInteractiveButtonViewModel
{
    public ReactiveProperty<string> LabelId { get; } = new("");
    public ReactiveProperty<bool> IsReturnedToPool { get; } = new();
    public ReactiveProperty<Transform?> ViewTransform { get; } = new();
    public PriceViewModel Price { get; } = new();
    public IActionCommand Click { get; } = new ActionCommand();
}

public sealed class LabelInteractiveButtonViewModel : InteractiveButtonViewModel;

/// An offer with a picture, on a background that shows how rare it is.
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
