namespace Korrin.Session;

public interface IRateUsService
{
    /// True when the store was asked to show its rating window.
    Task<bool> TryShowRateUsAsync();
}

/// Asks for a rating once in a saved game, after enough deeds.
public sealed class RateUsService(
    IRateUsConfiguration rateUsConfiguration,
    IRateUsStateService rateUsStateService,
    IReviewService reviewService,
    IGameStateStorage gameStateStorage,
    IInternetConnectionService internetConnectionService
) : IRateUsService
{
    private int ActivityCount => gameStateStorage.IsStateExists() ? gameStateStorage.Get().InternalStats.ActivityAmount : 0;

    public Task<bool> TryShowRateUsAsync()
    {
        // Without a network the store can't ask: the next occasion is taken instead.
        if (
            rateUsStateService.IsRatingSend()
            || !rateUsConfiguration.ShouldShowAfterLevel(ActivityCount)
            || internetConnectionService.IsNoInternet
        )
            return Task.FromResult(false);
        DevLogs.Log("Request rate us");
        reviewService.Request();
        rateUsStateService.SendRating();
        return Task.FromResult(true);
    }
}
