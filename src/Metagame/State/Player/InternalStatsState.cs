namespace Korrin.Common.Metagame.State;

public sealed class InternalStatsState
{
    public Dictionary<string, int> Data { get; set; } = [];

    /// Slow frames in whole percent, by campaign level.
    public Dictionary<int, int> SlowFrameRatio { get; set; } = [];

    /// How many interstitials will still be skipped. These tokens pay no price, unlike the resource `AdToken`.
    public int AdTokenAmount { get; set; }
    public int ActivityAmount { get; set; }
    public int CumulativeIncome { get; set; }
    public int CumulativeExpense { get; set; }
    public int AdWatchedCount { get; set; }
    public int RewardedAdWatchedCount { get; set; }
    public Dictionary<RewardedPlacementName, int> RewardedShowCount { get; set; } = [];
    public Dictionary<InterstitialPlacementName, DateTime> LastInterstitialShowTime { get; set; } = [];
    public Dictionary<InterstitialPlacementName, int> InterstitialShowCount { get; set; } = [];
}
