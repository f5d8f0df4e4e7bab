namespace Korrin.Common.Metagame.Configuration;

/// One side of the logbook, in rising order of levels.
public sealed class BattlePassSequenceConfig
{
    public BattlePassSequenceId BattlePassSequenceId { get; set; } = null!;
    public List<BattlePassConfig> BattlePassSet { get; set; } = [];

    public BattlePassConfig GetLevelConfig(int level) =>
        BattlePassSet.GetSingle(level, static (entry, level) => entry.Level == level, "with level");
}
