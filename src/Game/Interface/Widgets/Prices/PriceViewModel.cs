using R3;

namespace Korrin.UI;

public sealed class PriceViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Sprite?> IconSprite { get; } = new();
    public ReactiveProperty<int> Amount { get; } = new();
    public ReactiveProperty<bool> ShowAmountLabel { get; } = new();

    /// True while the means of payment, such as an ad, is not ready yet.
    public ReactiveProperty<bool> ShowLoading { get; } = new();
    public ReactiveProperty<bool> ShowIcon { get; } = new();
}
