namespace Korrin.Ads;

public static class AdsServiceBindingUtility
{
    /// Binds the ads service. Developers can choose the result of every request for an ad.
    public static void BindAdsService(Container container, ShowAdResult? answer)
    {
        container.Bind<ANRWatchDogService>();
        if (answer is { } always)
            container.Bind(new MockAdsProvider(always));
        else
            container.Bind<MediationAdsProvider>();
        container.Bind<AdsService>();
        container.Bind<AdsInitializationController>();
        container.Bind<InterstitialAdsService>();
        container.Bind<PaymentService>();
        container.Bind<PaymentCurrencyEarnService>();
        container.Bind<PaymentResourceEarnService>();
        BindInterstitialShowPointsUtility.BindInterstitialShowPoints(container);
    }
}
