using Korrin.Ads;

namespace Korrin.Session;

/// An ad may stand between something that was done and what comes next.
public sealed class ShowInterstitialAfterLevel(IInterstitialAdsService interstitialAdsService) : ITriggerableAction
{
    public int Priority => 0;

    public Task Trigger() => interstitialAdsService.TryShowAsync(InterstitialPlacementName.ActivityCompleted);
}

/// Whoever has just won something may say so.
public sealed class TryShowRateUs(IRateUsService rateUsService) : ITriggerableAction
{
    public int Priority => 1;

    public Task Trigger() => rateUsService.TryShowRateUsAsync();
}

/// Whoever has just come in is left in peace for a while.
public sealed class StartThrottlingWhenGameLoaded(IAdConfiguration adConfiguration, IAdsService adsService) : ITriggerableAction
{
    public int Priority => 10;

    public Task Trigger()
    {
        if (adConfiguration.IsThrottlingStartsWhenGameLoaded)
            adsService.ThrottleInterstitial(ThrottleReason.ThrottleByGameLoaded);
        return Task.CompletedTask;
    }
}
