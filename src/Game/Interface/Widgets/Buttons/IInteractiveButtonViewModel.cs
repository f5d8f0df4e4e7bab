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

public sealed class PayInteractiveButtonViewModel : InteractiveButtonViewModel
{
    public ReactiveProperty<string> ItemName { get; } = new("");
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<Sprite?> Frame { get; } = new();
}

public sealed class BuyInteractiveButtonViewModel : InteractiveButtonViewModel
{
    public ReactiveProperty<string> ObtainLabelId { get; } = new("");
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<Sprite?> Frame { get; } = new();
}
