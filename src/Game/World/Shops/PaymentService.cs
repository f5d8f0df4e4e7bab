/*
 * Tries to pay a price and, if that fails, offers an ad and tries once more. PaymentService hands
 * the failed price to the currency service, which lets only resource prices through to the
 * resource service. That one picks the ad and the token from the first resource, and turns the
 * ad's callbacks into a task of true or false. Only true leads to the second attempt.
 */
namespace Korrin.Ads;

/// Which ad can be watched instead of paying, and how the payment is recorded.
public readonly record struct PaymentMetaData(AdsPlacementName AdPlacement, ResourceTransactionData TransactionData);

/// Pays any price. If the player has too little, the rest can be earned by watching an ad.
public interface IPaymentService
{
    /// <summary>
    /// Returns the response of the last attempt, which is the first failure if nothing was earned.
    /// </summary>
    Task<PayResponse> TryPay(IPrice price, PaymentMetaData paymentMetaData);
}

public interface IPaymentCurrencyEarnService
{
    /// <summary>
    /// True means that a token was granted and paying is worth another try, not that the price is
    /// paid.
    /// </summary>
    Task<bool> TryEarnCurrency(IPrice price, PaymentMetaData paymentMetaData);
}

public interface IPaymentResourceEarnService
{
    /// Offers an ad only for the missing amount of the first resource.
    Task<bool> TryEarnResource(ResourcePrice resourcePrice, PaymentMetaData paymentMetaData);
}

public sealed class PaymentService(
    IPaymentCurrencyEarnService paymentCurrencyEarnService,
    IPriceService priceService,
    IResourceFlowMediator resourceFlowMediator
) : IPaymentService
{
    public async Task<PayResponse> TryPay(IPrice price, PaymentMetaData paymentMetaData)
    {
        var response = priceService.TryPay(price);
        if (response.ResponseState == ResponseState.Success)
            resourceFlowMediator.RecordPayment(price, paymentMetaData.TransactionData);
        else if (await paymentCurrencyEarnService.TryEarnCurrency(price, paymentMetaData))
            response = priceService.TryPay(price);
        // Waits until the ad and the second attempt are over, so one call plays one sound, for the
        // final result.
        GlobalAudioPlayer.PlaySFX(response.ResponseState == ResponseState.Success ? "Buy" : "Refuse");
        return response;
    }
}

public sealed class PaymentCurrencyEarnService(IPaymentResourceEarnService paymentResourceEarnService) : IPaymentCurrencyEarnService
{
    /// <summary>
    /// A price of another type can't be earned, so the first refusal stands.
    /// </summary>
    public Task<bool> TryEarnCurrency(IPrice price, PaymentMetaData paymentMetaData) =>
        price is ResourcePrice resources ? paymentResourceEarnService.TryEarnResource(resources, paymentMetaData) : Task.FromResult(false);
}

public sealed class PaymentResourceEarnService(IAdsService adsService, IContentService contentService) : IPaymentResourceEarnService
{
    /// <summary>
    /// An empty list gives null and so false, like Cash. The token is always a single one, whatever
    /// amount the price names. If no interstitial is ready, a rewarded ad is shown instead, but it
    /// still grants an InterstitialAdToken, because that is what the price takes.
    /// </summary>
    public Task<bool> TryEarnResource(ResourcePrice resourcePrice, PaymentMetaData paymentMetaData) =>
        resourcePrice.Resources.FirstOrDefault() switch
        {
            null or Cash => Task.FromResult(false),
            AdToken => Earn(AdType.Rewarded, new AdToken(1), adsService.IsRewardedReady, paymentMetaData),
            InterstitialAdToken when adsService.IsInterstitialReady => Earn(
                AdType.Interstitial,
                new InterstitialAdToken(1),
                isReady: true,
                paymentMetaData
            ),
            InterstitialAdToken => Earn(AdType.Rewarded, new InterstitialAdToken(1), adsService.IsRewardedReady, paymentMetaData),
            var resource => throw new ArgumentOutOfRangeException(
                nameof(resource),
                resource.GetType().Name,
                "Ads don't give this resource."
            ),
        };

    /// <summary>
    /// The readiness flag goes only to analytics; the ad is requested even when it is false.
    /// </summary>
    private Task<bool> Earn(AdType type, IResource token, bool isReady, PaymentMetaData data)
    {
        // Completed once, by whichever outcome comes first. Later callbacks must check it, since
        // SetResult throws on a finished task.
        var earning = new TaskCompletionSource<bool>();
        Analytics.AdWatchTriggered(data.AdPlacement, type, isReady);
        // Only the rewarded ad has the middle callback, which ends the wait with false and reports
        // nothing to analytics. For results not handled below, the task stays open until a
        // callback arrives.
        var result =
            type == AdType.Rewarded
                ? adsService.TryShowRewarded(Complete, () => earning.TrySetResult(false), Fail, data.AdPlacement)
                : adsService.TryShowInterstitial(Complete, Fail, data.AdPlacement, isRewardedAdMode: true);
        // These results come at once, without a callback. If ads are disabled, the player gets the item for free.
        if (result == ShowAdResult.Disabled && !earning.Task.IsCompleted)
            Grant();
        else if (result == ShowAdResult.ShowingAnotherAd)
            earning.TrySetResult(false);
        return earning.Task;

        // Does nothing if the wait has already ended, so a late completion grants no token.
        void Complete(string unit)
        {
            if (earning.Task.IsCompleted)
                return;
            Analytics.AdWatched(unit, data.AdPlacement, type);
            Grant();
        }

        void Grant()
        {
            // The token must be applied before the task completes, because the waiting TryPay then
            // pays again at once.
            contentService.ApplyContent([new ResourceContent(token)], data.TransactionData);
            earning.SetResult(true);
        }

        void Fail(string unit, string reason)
        {
            if (earning.Task.IsCompleted)
                return;
            Analytics.AdWatchFailed(unit, data.AdPlacement, type, reason);
            earning.SetResult(false);
        }
    }
}
