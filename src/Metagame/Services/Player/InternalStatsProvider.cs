/*
 * Keeps the player's counters for tokens, activity, income, ads and slow frames in the saved
 * state. Reads go straight to that state, while writes pass through Change, which applies one edit
 * and then saves. Counts per name or placement live in dictionaries where a missing key means
 * zero, so nothing has to be registered beforehand.
 */
namespace Korrin.Common.Metagame.Services;

public sealed class InternalStatsProvider(IGameStateStorage gameStateStorage, IDateTimeProvider dateTimeProvider) : IInternalStatsProvider
{
    private InternalStatsState Stats => gameStateStorage.Get().InternalStats;

    public int AdTokenAmount => Stats.AdTokenAmount;
    public int ActivityAmount => Stats.ActivityAmount;
    public int CumulativeIncome => Stats.CumulativeIncome;
    public int CumulativeExpense => Stats.CumulativeExpense;
    public int AdWatchedCount => Stats.AdWatchedCount;
    public int RewardedAdWatchedCount => Stats.RewardedAdWatchedCount;
    /// <summary>
    /// Derived from the counts per placement, so no separate total has to be kept in step with
    /// them.
    /// </summary>
    public int InterstitialAdWatchedCount => Stats.InterstitialShowCount.Values.Sum();

    public int GetStatValue(string statName)
    {
        AssertUtils.NotEmpty(statName, nameof(statName));
        // Gives 0 for a name that was never counted.
        return Stats.Data.GetValueOrDefault(statName);
    }

    public void IncrementStatValue(string statName)
    {
        AssertUtils.NotEmpty(statName, nameof(statName));
        Change(stats => Increment(stats.Data, statName));
    }

    public void SetAdTokenAmount(int amount)
    {
        // A negative amount is ignored without a save, which keeps the stored amount from being
        // set below zero.
        if (amount >= 0)
            Change(stats => stats.AdTokenAmount = amount);
    }

    public void DecrementAdTokenAmount()
    {
        // At zero nothing is changed or saved, so the amount can't drop to -1.
        if (AdTokenAmount > 0)
            Change(stats => stats.AdTokenAmount--);
    }

    public void IncrementActivityAmount() => Change(stats => stats.ActivityAmount++);

    public void IncrementCumulativeIncome(int amount) => Change(stats => stats.CumulativeIncome += amount);

    public void IncrementCumulativeExpense(int amount) => Change(stats => stats.CumulativeExpense += amount);

    public void WatchAd() => Change(stats => stats.AdWatchedCount++);

    /// <summary>
    /// Raises the total and the count of the placement in one change, so a single save covers both.
    /// AdWatchedCount is left alone; only WatchAd raises it.
    /// </summary>
    public void WatchRewardedAd(RewardedPlacementName placement) =>
        Change(stats =>
        {
            stats.RewardedAdWatchedCount++;
            Increment(stats.RewardedShowCount, placement);
        });

    public void WatchInterstitialAd(InterstitialPlacementName placement) =>
        Change(stats => Increment(stats.InterstitialShowCount, placement));

    /// <summary>
    /// Stores whole percents, with halves rounded to the even number: 0.125 becomes 12.5 and then
    /// 12. A new measurement replaces the former one of the same level.
    /// </summary>
    public void AddSlowFrameRatio(int campaignLevel, double slowFrameRatio) =>
        Change(stats => stats.SlowFrameRatio[campaignLevel] = (int)Math.Round(slowFrameRatio * 100, MidpointRounding.ToEven));

    public int? GetAvgSlowFrameRatio(int campaignLevel)
    {
        // Takes levels from 1 up to and including the given one; levels without a measurement
        // don't pull the average down. Stored values of 10 and 15 average 12.5, which is rounded
        // to 12.
        var measured = Stats
            .SlowFrameRatio.Where(level => level.Key >= 1 && level.Key <= campaignLevel)
            .Select(level => (double)level.Value)
            .ToList();
        // The empty case must be answered first, because Average throws on an empty list of
        // doubles.
        return measured.Count == 0 ? null : (int)Math.Round(measured.Average(), MidpointRounding.ToEven);
    }

    public bool TryGetLastInterstitialShowTime(InterstitialPlacementName placement, out DateTime time) =>
        Stats.LastInterstitialShowTime.TryGetValue(placement, out time);

    public bool TryGetInterstitialShowCount(InterstitialPlacementName placement, out int count) =>
        Stats.InterstitialShowCount.TryGetValue(placement, out count);

    public bool TryGetRewardedShowCount(RewardedPlacementName placement, out int count) =>
        Stats.RewardedShowCount.TryGetValue(placement, out count);

    public void WriteLastInterstitialShowTime(InterstitialPlacementName placement) =>
        Change(stats => stats.LastInterstitialShowTime[placement] = dateTimeProvider.UtcNow);

    private static void Increment<TKey>(Dictionary<TKey, int> counts, TKey key)
        where TKey : notnull => counts[key] = counts.GetValueOrDefault(key) + 1;

    /// <summary>
    /// The save comes after the edit, so an edit that throws is not followed by a save.
    /// </summary>
    private void Change(Action<InternalStatsState> change)
    {
        change(Stats);
        gameStateStorage.Save();
    }
}
