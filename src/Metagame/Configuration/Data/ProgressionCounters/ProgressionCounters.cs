namespace Korrin.Common.Metagame.Configuration.Data.ProgressionCounters;

public sealed class CompleteCampProgressionCounterConfig : ProgressionCounterConfig
{
    public CampSetId CampSetId { get; set; } = null!;
}

public sealed class CompleteMissionProgressionCounterConfig : ProgressionCounterConfig
{
    public MissionFamily MissionFamily { get; set; }
    public List<MissionType> MissionTypes { get; set; } = [];
}

public sealed class KillEnemyProgressionCounterConfig : ProgressionCounterConfig;

public sealed class OpenLootBoxProgressionCounterConfig : ProgressionCounterConfig
{
    public LootBoxType LootBoxType { get; set; }
}
