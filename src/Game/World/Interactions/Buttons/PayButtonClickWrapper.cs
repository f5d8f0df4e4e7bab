namespace Korrin.UI;

/// Checks whether the player can pay before a click counts, and shows a message at the button if not.
public sealed class PayButtonClickWrapper(
    IPrice price,
    IInteractiveButtonViewModel viewModel,
    IAdsService adsService,
    IUiHintService hintService,
    IInteractableButton buttonSource,
    IPriceService priceService
) : InteractableButtonClickWrapper(viewModel, buttonSource)
{
    private readonly IInteractiveButtonViewModel _model = viewModel;

    protected override bool CanClick() =>
        price switch
        {
            FreePrice => true,
            ResourcePrice { Resources: [InterstitialAdToken, ..] } => CanShowAd(isRewarded: false),
            ResourcePrice { Resources: [AdToken, ..] } => CanShowAd(isRewarded: true),
            _ => priceService.CanPayPrice(price) || Refuse("NotEnoughResource"),
        };

    private bool CanShowAd(bool isRewarded)
    {
        if (_model.Price.ShowLoading.Value)
            return Refuse("ADIsLoading");
        if (!App.IsOnline)
            return Refuse("NetworkError");
        return adsService.CanServe(isRewarded) || Refuse("NoAds");
    }

    private bool Refuse(string reason)
    {
        hintService.Show(_model.ViewTransform.Value?.Position ?? default, $"ui_hint_message/{reason}");
        return false;
    }
}
