/*
 * Goals reached by finishing missions or opening boxes; Target comes from GoalConfig, and the
 * properties here narrow down what counts. The lists start empty, but the event mission's id and
 * the district's id start as null.
 */
namespace Korrin.Common.Metagame.Configuration.Data.Goals;

public sealed class CompleteArenaGoalConfig : GoalConfig
{
    public List<ArenaId> IncludeArenaIds { get; set; } = [];
}

public sealed class CompleteCampGoalConfig : GoalConfig
{
    public List<CampSetId> IncludeCampIds { get; set; } = [];
}

public sealed class CompleteEventMissionGoalConfig : GoalConfig
{
    public EventMissionId EventMissionId { get; set; } = null!;
}

public sealed class CompleteMissionGoalConfig : GoalConfig
{
    public List<MissionFamily> IncludeFamily { get; set; } = [];
    public List<MissionType> IncludeTypes { get; set; } = [];
    /// <summary>
    /// Names what does not count, unlike the other lists here.
    /// </summary>
    public List<DistrictId> ExcludeDistricts { get; set; } = [];
}

public sealed class OpenLootBoxGoalConfig : GoalConfig
{
    public LootBoxType LootBoxType { get; set; }
    public DistrictId DistrictId { get; set; } = null!;
}
