namespace Korrin.Common.Metagame.Configuration;

public interface IBattlePassSequenceConfiguration
{
    int CampaignLevelRequiredForUnlock { get; }
    BattlePassSequenceConfig Get(BattlePassSequenceId battlePassSequenceId);
    List<BattlePassSequenceId> GetAllSequenceIds();
    BattlePassViewConfig GetViewConfig();
    ProgressionLevelInfo GetLevelInfo(int currentExperience, BattlePassSequenceConfig progressionConfig);
    int GetMaxExperience(BattlePassSequenceId battlePassSequenceId);
    IReadOnlyList<IProgressionCounterConfig> GetAllCounters();
    int GetExperienceRequired(int level, BattlePassSequenceConfig progressionConfig);
    int GetCounterExperienceReward(ProgressionCounterId progressionCounterId);
    float GetSliderValue(int level);
}

public sealed class BattlePassSequenceConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IBattlePassSequenceConfiguration
{
    private BattlePassSequenceSetConfig Set => Config.BattlePassSequenceSetConfig;

    public int CampaignLevelRequiredForUnlock => Set.CampaignLevelRequiredForUnlock;

    public BattlePassSequenceConfig Get(BattlePassSequenceId battlePassSequenceId) =>
        Config.GetBattlePassSequenceConfig(battlePassSequenceId.NotEmpty());

    public List<BattlePassSequenceId> GetAllSequenceIds() => Set.Items.ConvertAll(sequence => sequence.BattlePassSequenceId);

    public BattlePassViewConfig GetViewConfig() => Set.ViewConfig;

    public ProgressionLevelInfo GetLevelInfo(int currentExperience, BattlePassSequenceConfig progressionConfig)
    {
        var levels = progressionConfig.BattlePassSet;
        var current = levels.FindLast(level => level.ExperienceRequired <= currentExperience);
        if (current is null)
            return new(0, currentExperience, levels.First().ExperienceRequired, false);
        if (current == levels[^1])
            return new(current.Level, 0, 0, true);

        var next = levels.First(level => level.Level == current.Level + 1);
        return new(
            current.Level,
            currentExperience - current.ExperienceRequired,
            next.ExperienceRequired - current.ExperienceRequired,
            false
        );
    }

    public int GetMaxExperience(BattlePassSequenceId battlePassSequenceId) =>
        Get(battlePassSequenceId).BattlePassSet.Last().ExperienceRequired;

    public IReadOnlyList<IProgressionCounterConfig> GetAllCounters() =>
        Set.CounterExperienceRewards.ConvertAll(reward =>
            Config.ProgressionCounterSet.GetProgressionCounterConfig(reward.ProgressionCounterId)
        );

    public int GetExperienceRequired(int level, BattlePassSequenceConfig progressionConfig)
    {
        AssertUtils.NotNull(progressionConfig, "config");
        return progressionConfig.GetLevelConfig(level).ExperienceRequired;
    }

    public int GetCounterExperienceReward(ProgressionCounterId progressionCounterId)
    {
        progressionCounterId.NotEmpty();
        return Set.CounterExperienceRewards.First(reward => reward.ProgressionCounterId == progressionCounterId).ExperienceReward;
    }

    public float GetSliderValue(int level) => level == 0 ? 0 : Set.SliderValues[level - 1];
}
