namespace Korrin.Common.Metagame.Entities;

public sealed class CompleteMissionGoal(CompleteMissionGoalConfig config, GoalState state)
    : Goal<CompleteMissionMetric>(config.Target, state)
{
    protected override bool FilterMetric(CompleteMissionMetric metric) =>
        config.IncludeFamily.Contains(metric.MissionFamily)
        && config.IncludeTypes.Contains(metric.MissionType)
        && !config.ExcludeDistricts.Contains(metric.DistrictId!);
}

public sealed class OpenLootBoxGoal(OpenLootBoxGoalConfig config, GoalState state) : Goal<OpenLootBoxMetric>(config.Target, state)
{
    public LootBoxType LootBoxType => config.LootBoxType;
    public DistrictId DistrictId => config.DistrictId;

    protected override bool FilterMetric(OpenLootBoxMetric metric) => metric.LootBoxType == LootBoxType && metric.DistrictId == DistrictId;
}

public sealed class KillEnemyGoal(KillEnemyGoalConfig config, GoalState state) : Goal<KillEnemyMetric>(config.Target, state)
{
    protected override bool FilterMetric(KillEnemyMetric metric) =>
        config.TargetUnitIds.Count == 0 || config.TargetUnitIds.Contains(metric.UnitId!);
}

public sealed class CompleteArenaGoal(CompleteArenaGoalConfig config, GoalState state) : Goal<CompleteArenaMetric>(config.Target, state)
{
    protected override bool FilterMetric(CompleteArenaMetric metric) => config.IncludeArenaIds.Contains(metric.ArenaId);
}

public sealed class CompleteCampGoal(CompleteCampGoalConfig config, GoalState state) : Goal<CompleteCampMetric>(config.Target, state)
{
    protected override bool FilterMetric(CompleteCampMetric metric) => config.IncludeCampIds.Contains(metric.CampSetId);
}

public sealed class CompleteEventMissionGoal(CompleteEventMissionGoalConfig config, GoalState state)
    : Goal<CompleteEventMissionMetric>(config.Target, state)
{
    protected override bool FilterMetric(CompleteEventMissionMetric metric) => metric.EventMissionId == config.EventMissionId;
}
