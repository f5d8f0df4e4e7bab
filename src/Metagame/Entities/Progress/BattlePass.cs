/*
 * Turns game metrics into experience and levels, and gives access to the reward sequences.
 * ConsumeMetric offers a metric to the counters, and Earn adds what they pay and fires the
 * signals. Only experience is stored; the level is worked out from it by the curve of the free
 * sequence. Counters need saved state before they can be built, so RefreshCounters must run before
 * the first use of a newly configured counter.
 */
namespace Korrin.Common.Metagame.Entities;

/// The logbook: experience turns its pages, and every page gives something.
public sealed class BattlePass(
    ISignalObserver signalObserver,
    BattlePassState state,
    IBattlePassSequenceConfiguration configuration,
    ICampaignLevelProvider campaignLevelProvider
)
{
    /// <summary>
    /// Built on first use and kept until RefreshCounters clears it.
    /// </summary>
    private IReadOnlyList<IProgressionCounter>? _allCounters;

    private BattlePassSequenceConfig Curve => configuration.Get(BattlePassSequenceId.Free);
    private IReadOnlyList<IProgressionCounter> AllCounters => _allCounters ??= [.. configuration.GetAllCounters().Select(CounterOf)];

    public int Experience
    {
        get => state.Experience;
        // Experience beyond the maximum is lost: at 990 of 1000, earning 30 leaves 1000.
        set => state.Experience = Math.Clamp(value, 0, MaxExperience);
    }
    public int MaxExperience => configuration.GetMaxExperience(BattlePassSequenceId.Free);
    public ProgressionLevelInfo LevelInfo => GetLevelInfo(Experience);
    public bool IsUnlocked => campaignLevelProvider.CurrentLevel >= configuration.CampaignLevelRequiredForUnlock;
    public bool ProgressionScreenShown => state.ProgressionScreenShown;
    public IReadOnlyList<CollectRewardLogEntry> CollectedRewardsLog => GetSequence(BattlePassSequenceId.Free).CollectedRewardsLog;
    public bool IsAnyRewardCollected => CollectedRewardsLog.Count > 0;

    public ProgressionLevelInfo GetLevelInfo(int experience) => configuration.GetLevelInfo(experience, Curve);

    public int GetLevelExperienceRequired(int level) => configuration.GetExperienceRequired(level, Curve);

    public void ShowProgressionScreen() => state.ProgressionScreenShown = true;

    /// <summary>
    /// Each call returns a new view over the same saved sequence, so changes made through one are
    /// seen by the others. Throws if no state is saved for the id.
    /// </summary>
    public BattlePassSequence GetSequence(BattlePassSequenceId battlePassSequenceId)
    {
        battlePassSequenceId.NotEmpty();
        var sequence =
            state.BattlePassSequences.Find(sequence => sequence.BattlePassSequenceId == battlePassSequenceId)
            ?? throw new InvalidOperationException($"Can't get battle pass for {battlePassSequenceId}");
        return new(sequence, configuration, this);
    }

    /// <summary>
    /// The lower of the first uncollected levels on both sides: with free at 4 and premium at 2 it
    /// gives 2. Both sequences must have saved state.
    /// </summary>
    public int FindMinimumRewardLevel() =>
        Math.Min(GetSequence(BattlePassSequenceId.Free).CurrentRewardLevel, GetSequence(BattlePassSequenceId.Premium).CurrentRewardLevel);

    public IProgressionCounterInfo GetCounter(ProgressionCounterId counterId) =>
        AllCounters.FirstOrDefault(counter => counter.Id == counterId)
        ?? throw new InvalidOperationException($"Cannot find counter with id {counterId}");

    /// Adds the experience that a metric earns. Returns whether the metric was counted, even if it earned none.
    public bool ConsumeMetric(IGameMetric metric)
    {
        var isCounted = false;
        // The loop doesn't stop at the first match, so one metric can advance several counters,
        // and each one that pays fires its own signals.
        foreach (var counter in AllCounters)
        {
            if (!counter.ConsumeMetric(metric, out var experience))
                continue;
            isCounted = true;
            if (experience > 0)
                Earn(experience, counter.Id);
        }
        return isCounted;
    }

    public void RefreshCounters()
    {
        // Adds state only for counters that have none, so counts already saved are kept.
        foreach (var counter in configuration.GetAllCounters())
            if (!state.Counters.Exists(saved => saved.Id == counter.Id))
                state.Counters.Add(new() { Id = counter.Id });
        // The next read builds the list again, now with the added counters.
        _allCounters = null;
    }

    private void Earn(int experience, ProgressionCounterId counter)
    {
        // Both old values must be read before the experience changes, since the level is derived
        // from it.
        var oldExperience = Experience;
        var oldLevel = LevelInfo.Level;
        Experience += experience;
        // Reports the counter's full reward even when the cap swallows part of it. From 990 of
        // 1000 with a reward of 30, this says 30 and the next signal says 990 to 1000; already at
        // 1000, only this one fires.
        signalObserver.Fire(new BattlePassCounterExperienceEarnedSignal(experience, counter));
        if (Experience != oldExperience)
            signalObserver.Fire(new BattlePassExperienceChangedSignal(oldExperience, Experience, counter));
        if (LevelInfo.Level != oldLevel)
            signalObserver.Fire(new BattlePassLevelChangedSignal(oldLevel, LevelInfo.Level, counter));
    }

    private IProgressionCounter CounterOf(IProgressionCounterConfig config) =>
        ProgressionCounterFactoryHelper.Create(
            state.Counters.First(saved => saved.Id == config.Id),
            config,
            configuration.GetCounterExperienceReward(config.Id)
        );
}
