namespace Korrin.Ads;

/// Binds the moments of play at which an ad may come. Where ads are disabled, these moments do nothing.
public static class BindInterstitialShowPointsUtility
{
    public static void BindInterstitialShowPoints(Container container)
    {
        container.Bind<ShowInactiveInterstitialController>();
        container.Bind<ShowInterstitialEveryTimeIntervalController>();
        container.Bind<ShowInterstitialByTimeController>();
        container.Bind<ShowInterstitialOnScreenChangeController>();
        container.Bind<ShowInterstitialOnFreePlayLandingController>();
        container.Bind<AdCompaniesOptimizationService>();
    }
}
