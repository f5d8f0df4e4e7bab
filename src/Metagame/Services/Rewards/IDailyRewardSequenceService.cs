/*
 * Keeps the daily gifts of each configured sequence: which there are, which were taken, and which
 * comes next. `RefreshDailyRewards` adds a saved entry for each configured id, and the provider
 * then finds that entry and wraps it with configuration and clock. The service asks the provider
 * for a sequence on each call, decides between main and alternate reward, and gives it through
 * `IContentService`. An id without a saved entry makes the provider throw, so the refresh has to
 * run before a newly configured sequence is used.
 */
namespace Korrin.Common.Metagame.Services;

public interface IDailyRewardSequenceProvider
{
    DailyRewardSequence Get(DailyRewardSequenceId dailyRewardSequenceId);
}

public sealed class DailyRewardSequenceProvider(
    IGameStateStorage gameStateStorage,
    IDailyRewardSequenceConfiguration configuration,
    IDateTimeProvider dateTimeProvider
) : IDailyRewardSequenceProvider
{
    public DailyRewardSequence Get(DailyRewardSequenceId dailyRewardSequenceId)
    {
        dailyRewardSequenceId.NotEmpty();
        var state =
            gameStateStorage
                .Get()
                .DailyRewardSequenceSet.DailyRewardSequences.Find(sequence => sequence.DailyRewardSequenceId == dailyRewardSequenceId)
            ?? throw new InvalidOperationException($"Can't get daily rewards for {dailyRewardSequenceId}");
        return new(state, configuration, dateTimeProvider);
    }
}

/// Shows and gives daily gifts.
public interface IDailyRewardSequenceService
{
    IReadOnlyList<DailyRewardInfo> GetDailyRewards(DailyRewardSequenceId dailyRewardSequenceId);

    /// Gives today's gift; null if the player has it already.
    IContent? CollectCurrentDailyReward(DailyRewardSequenceId dailyRewardSequenceId);
    bool TryFirstEnter(DailyRewardSequenceId dailyRewardSequenceId);
}

public sealed class DailyRewardSequenceService(
    IContentService contentService,
    IDailyRewardSequenceProvider dailyRewardSequenceProvider,
    ISignalObserver signalObserver
) : IDailyRewardSequenceService
{
    public IReadOnlyList<DailyRewardInfo> GetDailyRewards(DailyRewardSequenceId dailyRewardSequenceId)
    {
        var sequence = dailyRewardSequenceProvider.Get(dailyRewardSequenceId);
        return [.. sequence.DailyRewardSet.Select(day => DailyRewardInfo.FromContentInfo(day, IsAlternate(sequence, day)))];
    }

    public IContent? CollectCurrentDailyReward(DailyRewardSequenceId dailyRewardSequenceId)
    {
        var sequence = dailyRewardSequenceProvider.Get(dailyRewardSequenceId);
        // Read before the claim is recorded, so the gift is that of the day that was current when
        // the call began.
        var day = sequence.CurrentDailyRewardContent;
        if (!sequence.HasRewardToCollect)
            return null;
        // Settled before giving, because owning the main reward afterwards would change the
        // answer. The same value goes into the claim and picks the content, so log and gift agree.
        var isAlternate = IsAlternate(sequence, day);
        sequence.ClaimDailyReward(isAlternate);
        // If giving throws, `ForgetClaim` runs and the exception goes on to the caller, so the
        // signal below is not fired. A null result is no failure: the claim stays and the signal
        // is fired.
        var given = RewardGiving.Give(
            contentService,
            DailyRewardInfo.FromContentInfo(day, isAlternate).RewardContent,
            sequence.ForgetClaim
        );
        signalObserver.Fire(new DailyRewardCollectedSignal());
        return given;
    }

    public bool TryFirstEnter(DailyRewardSequenceId dailyRewardSequenceId) => false;

    /// <summary>
    /// The log wins over ownership. If day 3 is logged with its main reward, it still shows the
    /// main one although the player now owns it; a day not in the log goes by what the player owns
    /// now.
    /// </summary>
    private bool IsAlternate(DailyRewardSequence sequence, DailyRewardConfig day) =>
        RewardGiving.NeedUseAlternateReward(contentService, sequence.CollectedRewardsLog, day.Day, day.MainRewardContent);
}

public interface IDailyRewardSequenceInitializeService
{
    void RefreshDailyRewards();
}

public sealed class DailyRewardSequenceInitializeService(
    IGameStateStorage gameStateStorage,
    IDailyRewardSequenceConfiguration configuration
) : IDailyRewardSequenceInitializeService
{
    /// <summary>
    /// Adds only what is missing, so logs and timers of known sequences survive and a repeated call
    /// adds nothing. Entries whose id has left the configuration are kept.
    /// </summary>
    public void RefreshDailyRewards()
    {
        var sequences = gameStateStorage.Get().DailyRewardSequenceSet.DailyRewardSequences;
        foreach (var id in configuration.GetAllDailyRewardIds())
            if (!sequences.Exists(sequence => sequence.DailyRewardSequenceId == id))
                sequences.Add(new() { DailyRewardSequenceId = id });
        gameStateStorage.Save();
    }
}
