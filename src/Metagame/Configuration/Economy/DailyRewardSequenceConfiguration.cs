namespace Korrin.Common.Metagame.Configuration;

public interface IDailyRewardSequenceConfiguration
{
    DailyRewardSequenceConfig Get(DailyRewardSequenceId dailyRewardSequenceId);
    IReadOnlyList<DailyRewardSequenceId> GetAllDailyRewardIds();

    /// One object for the whole run, for testers to change.
    DailyRewardCheatConfig GetCheatConfig();
}

public sealed class DailyRewardSequenceConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IDailyRewardSequenceConfiguration
{
    private readonly DailyRewardCheatConfig _cheatConfig = new();

    public DailyRewardSequenceConfig Get(DailyRewardSequenceId dailyRewardSequenceId) =>
        Config.GetDailyRewardSequenceConfig(dailyRewardSequenceId.NotEmpty());

    public IReadOnlyList<DailyRewardSequenceId> GetAllDailyRewardIds() =>
        Config.DailyRewardSequenceSet.Select(sequence => sequence.DailyRewardSequenceId).ToList();

    public DailyRewardCheatConfig GetCheatConfig() => _cheatConfig;
}
