namespace Korrin.Ads;

/// The moments of play at which an ad may come. Where none are shown, all of them ask for nothing.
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
