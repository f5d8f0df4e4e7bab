namespace Korrin.Ads;

public static class AdsServiceBindingUtility
{
    /// Developers can choose how every request for an ad ends.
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
