namespace Korrin.UI;

public interface IPriceViewModelFactory
{
    /// Dispose the returned object when the price is no longer shown.
    IDisposable FillViewModel(PriceViewModel viewModel, IPrice price);
}

public static class PriceViewModelBindingUtility
{
    public static void BindPriceViewModelFactory(Container container) => container.Bind<PriceViewModelFactory>();
}
