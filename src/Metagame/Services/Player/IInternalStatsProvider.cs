namespace Korrin.Common.Metagame.Services;

/// Counts what the player earns, spends, finishes and watches.
public interface IInternalStatsProvider
{
    int GetStatValue(string statName);
    void IncrementStatValue(string statName);
    void SetAdTokenAmount(int amount);
    void DecrementAdTokenAmount();
    void IncrementActivityAmount();
    void IncrementCumulativeIncome(int amount);
    void IncrementCumulativeExpense(int amount);
    void WatchAd();
    void WatchRewardedAd(RewardedPlacementName placement);
    void WatchInterstitialAd(InterstitialPlacementName placement);

    /// Notes how many frames were slow, as a share from 0 to 1.
    void AddSlowFrameRatio(int campaignLevel, double slowFrameRatio);

    /// The slow frames in percent, over all levels so far; none when nothing was measured.
    int? GetAvgSlowFrameRatio(int campaignLevel);
    int AdTokenAmount { get; }
    int ActivityAmount { get; }
    int CumulativeIncome { get; }
    int CumulativeExpense { get; }
    int AdWatchedCount { get; }
    int RewardedAdWatchedCount { get; }
    int InterstitialAdWatchedCount { get; }
    bool TryGetLastInterstitialShowTime(InterstitialPlacementName placement, out DateTime time);
    bool TryGetInterstitialShowCount(InterstitialPlacementName placement, out int count);
    bool TryGetRewardedShowCount(RewardedPlacementName placement, out int count);
    void WriteLastInterstitialShowTime(InterstitialPlacementName placement);
}
