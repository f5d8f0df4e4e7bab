namespace Korrin.Common.Metagame.Configuration.Data;

/// What enemies can take, deal and drop. Each kind stands in one entry of a list at most.
public sealed class EnemySetConfig : Asset
{
    public List<EnemyStatsConfig> EnemyStatsSet { get; set; } = [];
    public List<EnemyDropConfig> EnemyDropSet { get; set; } = [];

    /// Without it enemies stay as strong as the last row of their stats says.
    public EnemyGrowthConfig? Growth { get; set; }

    public EnemyStatsConfig GetEnemyStatsConfig(UnitId enemyId) =>
        EnemyStatsSet.GetSingle(enemyId, static (entry, id) => entry.Units.Contains(id), "for enemy with id");

    public EnemyDropConfig? GetEnemyDropConfig(UnitId unitId) =>
        EnemyDropSet.FindSingle(unitId, static (entry, id) => entry.Units.Contains(id));
}

public sealed class EnemyDropConfig
{
    public List<UnitId> Units { get; set; } = [];
    public IContent? Reward { get; set; }
}
