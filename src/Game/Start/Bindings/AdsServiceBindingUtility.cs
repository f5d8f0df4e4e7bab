namespace Korrin.Ads;

public static class AdsServiceBindingUtility
{
    public static void BindAdsService(Container container)
    {
        container.Bind<ANRWatchDogService>();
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
