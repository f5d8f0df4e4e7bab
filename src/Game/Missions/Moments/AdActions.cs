using Korrin.Ads;

namespace Korrin.Session;

/// Shows an ad between a completed activity and the next one.
public sealed class ShowInterstitialAfterLevel(IInterstitialAdsService interstitialAdsService) : ITriggerableAction
{
    public int Priority => 0;

    public Task Trigger() => interstitialAdsService.TryShowAsync(InterstitialPlacementName.ActivityCompleted);
}

/// Shows an ad to a player who has just returned to the game: at certain intervals, and not in the first days.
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

    /// Returns at once, because an ad may never become ready: the other actions of this moment must not wait for it.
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

/// Shows an ad after a container was opened. Each kind has its own placement.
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

/// Asks for a rating after a success.
public sealed class TryShowRateUs(IRateUsService rateUsService) : ITriggerableAction
{
    public int Priority => 1;

    public Task Trigger() => rateUsService.TryShowRateUsAsync();
}

/// Blocks ads for a while after the start of the game.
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
