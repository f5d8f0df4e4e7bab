using Korrin.Ads;

namespace Korrin.Session;

/// Shows an ad between something that was done and what comes next.
public sealed class ShowInterstitialAfterLevel(IInterstitialAdsService interstitialAdsService) : ITriggerableAction
{
    public int Priority => 0;

    public Task Trigger() => interstitialAdsService.TryShowAsync(InterstitialPlacementName.ActivityCompleted);
}

/// Shows an ad to a player who has just come back, once in a while and not in the first days.
public sealed class ShowInterstitialOnStart(
    IAdsService adsService,
    IInterstitialAdsService interstitialAdsService,
    IGameService gameService,
    IAdConfiguration adConfiguration,
    IDateTimeProvider dateTimeProvider,
    IInternalStatsProvider internalStatsProvider
) : ITriggerableAction
{
    public int Priority => 0;

    private bool IsDue =>
        gameService.TimeSinceGameCreated >= adConfiguration.UserLifeToShowInterstitialOnStart
        && (
            adConfiguration.ShowInterstitialOnStartEveryTime
            || !internalStatsProvider.TryGetLastInterstitialShowTime(InterstitialPlacementName.OnStart, out var last)
            || dateTimeProvider.UtcNow - last >= adConfiguration.IntervalToShowInterstitialOnStart
        );

    /// What else belongs to this moment does not wait: an ad may never be ready.
    public Task Trigger()
    {
        if (IsDue)
            ShowWhenReady().Forget();
        return Task.CompletedTask;
    }

    private async Task ShowWhenReady()
    {
        await Wait.Until(() => adsService.IsInterstitialReady);
        await interstitialAdsService.TryShowAsync(InterstitialPlacementName.OnStart);
    }
}

/// Shows an ad after a box was opened, under the box's own name.
public sealed class ShowInterstitialOnLootBoxOpened(IInterstitialAdsService interstitialAdsService, InterstitialPlacementName placement)
    : ITriggerableAction
{
    public int Priority => 0;

    public Task Trigger() => interstitialAdsService.TryShowAsync(placement);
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
