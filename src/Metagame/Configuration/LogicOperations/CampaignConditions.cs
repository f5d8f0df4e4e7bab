namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class CampaignLevelEqualsConditionConfig : IConditionConfig
{
    public int Level { get; set; }
    public bool CountSideMissions { get; set; }
}

public sealed class CampaignLevelGreaterConditionConfig : IConditionConfig
{
    public int RequiredCampaignLevel { get; set; }
    public bool CountSideMissions { get; set; }
}

public sealed class CampaignLevelLesserConditionConfig : IConditionConfig
{
    public int RequiredCampaignLevel { get; set; }
    public bool CountSideMissions { get; set; }
}

/// True at a level and then again after every so many; 0 means only once.
public sealed class CampaignRepeatableLevelEqualsConditionConfig : IConditionConfig
{
    public int Level { get; set; }
    public int RepeatsAfterCount { get; set; }
}

public sealed class CampCompletedConditionConfig : IConditionConfig
{
    public CampSetId CampSetId { get; set; } = null!;
    public int Index { get; set; }
}

public sealed class ArenaLevelEqualsConditionConfig : IConditionConfig
{
    public ArenaId ArenaId { get; set; } = null!;
    public int Level { get; set; }
}

public sealed class SideMissionEqualConditionConfig : IConditionConfig
{
    public MissionChainId MissionChainId { get; set; } = null!;
    public int RequiredLevel { get; set; }
}

public sealed class IsEventMissionChainCompletedConditionConfig : IConditionConfig
{
    public EventMissionId MissionId { get; set; } = null!;
}

public sealed class OnEventMissionCompletedConditionConfig : IConditionConfig
{
    public EventMissionId MissionId { get; set; } = null!;
    public int Level { get; set; }
}
