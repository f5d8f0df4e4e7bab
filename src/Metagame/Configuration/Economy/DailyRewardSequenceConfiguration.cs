/*
 * Finds daily reward sequences by id and lists the ids of them all. The sequences come from the
 * configuration, while the testers' switches belong to this object.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IDailyRewardSequenceConfiguration
{
    DailyRewardSequenceConfig Get(DailyRewardSequenceId dailyRewardSequenceId);
    IReadOnlyList<DailyRewardSequenceId> GetAllDailyRewardIds();

    /// The testers' switches: one object for the whole run, which they change.
    DailyRewardCheatConfig GetCheatConfig();
}

public sealed class DailyRewardSequenceConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IDailyRewardSequenceConfiguration
{
    /// <summary>
    /// Handed out by reference, so a switch that one caller changes is seen by others using this
    /// instance. A second instance would have switches of its own.
    /// </summary>
    private readonly DailyRewardCheatConfig _cheatConfig = new();

    public DailyRewardSequenceConfig Get(DailyRewardSequenceId dailyRewardSequenceId) =>
        Config.GetDailyRewardSequenceConfig(dailyRewardSequenceId.NotEmpty());

    public IReadOnlyList<DailyRewardSequenceId> GetAllDailyRewardIds() =>
        Config.DailyRewardSequenceSet.Select(sequence => sequence.DailyRewardSequenceId).ToList();

    public DailyRewardCheatConfig GetCheatConfig() => _cheatConfig;
}
