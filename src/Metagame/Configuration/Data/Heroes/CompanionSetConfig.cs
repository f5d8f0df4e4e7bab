namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class CompanionSetConfig : Asset
{
    public List<CompanionStatsConfig> CompanionStatsSet { get; set; } = [];

    public CompanionStatsConfig GetCompanionStatsConfig(UnitId companionId) =>
        CompanionStatsSet.GetSingle(companionId, static (entry, id) => entry.Units.Contains(id), "for companion with id");
}

public sealed class CompanionStatsConfig
{
    public List<UnitId> Units { get; set; } = [];
    public List<Stat> StatSet { get; set; } = [];
}
