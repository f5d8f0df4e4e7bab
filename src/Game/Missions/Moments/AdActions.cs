using Korrin.Ads;

namespace Korrin.Session;

/// Shows an ad between something that was done and what comes next.
public sealed class ShowInterstitialAfterLevel(IInterstitialAdsService interstitialAdsService) : ITriggerableAction
{
    public int Priority => 0;

    public Task Trigger() => interstitialAdsService.TryShowAsync(InterstitialPlacementName.ActivityCompleted);
}

/// Shows an ad between two windows.
public sealed class ShowInterstitialOnScreenChange(IInterstitialAdsService interstitialAdsService) : ITriggerableAction
{
    public int Priority => 0;

    public Task Trigger() => interstitialAdsService.TryShowAsync(InterstitialPlacementName.OnBattleScreenReturn);
}

/// Asks a player who has just won something to rate the game.
public sealed class TryShowRateUs(IRateUsService rateUsService) : ITriggerableAction
{
    public int Priority => 1;

    public Task Trigger() => rateUsService.TryShowRateUsAsync();
}

/// Leaves a player who has just come in without ads for a while.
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
