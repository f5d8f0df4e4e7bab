/*
 * Fills a view model according to the kind of price. A free price hides everything, cash shows
 * icon and amount, and an ad token shows its icon and a loading state that follows the readiness
 * of ads. The returned handle belongs to the caller; for ads it is the wrapper that keeps
 * ShowLoading up to date. Unknown kinds of price or resource throw.
 */
namespace Korrin.UI;

public sealed class PriceViewModelFactory(IResourceViewConfiguration resourceViewConfiguration, IAdsService adsService)
    : IPriceViewModelFactory
{
    public IDisposable FillViewModel(PriceViewModel viewModel, IPrice price)
    {
        switch (price)
        {
            case FreePrice:
                viewModel.ShowLoading.Value = false;
                viewModel.ShowAmountLabel.Value = false;
                viewModel.ShowIcon.Value = false;
                return new EmptyDisposable();
            case ResourcePrice { Resources: [] }:
                return new EmptyDisposable();
            case ResourcePrice { Resources: [var resource, ..] }:
                return Fill(viewModel, resource);
            default:
                throw new ArgumentOutOfRangeException(nameof(price), price, null);
        }
    }

    /// Only the first resource is shown.
    private IDisposable Fill(PriceViewModel viewModel, IResource resource)
    {
        // Must come before the wrapper is made, or it could wipe out a readiness that the wrapper
        // has already reported.
        viewModel.ShowLoading.Value = false;
        IDisposable handle = resource switch
        {
            Cash => new EmptyDisposable(),
            AdToken or InterstitialAdToken => new AdsReadinessWrapper<PriceViewModel>(
                adsService,
                resource is AdToken,
                viewModel,
                static (model, isReady) => model.ShowLoading.Value = !isReady
            ),
            _ => throw new ArgumentOutOfRangeException(nameof(resource), resource, null),
        };
        // Tokens leave the old amount in the model, which is harmless only because the label is
        // hidden for them below.
        if (resource is Cash cash)
            viewModel.Amount.Value = cash.Amount;
        viewModel.ShowIcon.Value = true;
        viewModel.IconSprite.Value = resourceViewConfiguration.GetIcon(resource);
        viewModel.ShowAmountLabel.Value = resource is Cash;
        return handle;
    }
}
