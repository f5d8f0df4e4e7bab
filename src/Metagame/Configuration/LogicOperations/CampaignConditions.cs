namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class CampaignLevelEqualsConditionConfig : IConditionConfig
{
    public int Level;
    public bool CountSideMissions;
}

public sealed class CampaignLevelGreaterConditionConfig : IConditionConfig
{
    public int RequiredCampaignLevel;
    public bool CountSideMissions;
}

public sealed class CampaignLevelLesserConditionConfig : IConditionConfig
{
    public int RequiredCampaignLevel;
    public bool CountSideMissions;
}

/// At a level and then again after every so many; 0 means only once.
public sealed class CampaignRepeatableLevelEqualsConditionConfig : IConditionConfig
{
    public int Level;
    public int RepeatsAfterCount;
}

public sealed class CampCompletedConditionConfig : IConditionConfig
{
    public CampSetId CampSetId = null!;
    public int Index;
}

public sealed class ArenaLevelEqualsConditionConfig : IConditionConfig
{
    public ArenaId ArenaId = null!;
    public int Level;
}

public sealed class SideMissionEqualConditionConfig : IConditionConfig
{
    public MissionChainId MissionChainId = null!;
    public int RequiredLevel;
}

public sealed class IsEventMissionChainCompletedConditionConfig : IConditionConfig
{
    public EventMissionId MissionId = null!;
}

public sealed class OnEventMissionCompletedConditionConfig : IConditionConfig
{
    public EventMissionId MissionId = null!;
    public int Level;
}
