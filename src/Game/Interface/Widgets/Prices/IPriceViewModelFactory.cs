namespace Korrin.UI;

public interface IPriceViewModelFactory
{
    /// Keep what it answers for as long as the price is shown.
    IDisposable FillViewModel(PriceViewModel viewModel, IPrice price);
}

public static class PriceViewModelBindingUtility
{
    public static void BindPriceViewModelFactory(Container container) => container.Bind<PriceViewModelFactory>();
}
