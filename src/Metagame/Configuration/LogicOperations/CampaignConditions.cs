namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class CampaignLevelEqualsConditionConfig : IConditionConfig
{
    public int Level { get; set; }
    public bool CountSideMissions { get; set; }

    /// How many stages of the story's mission at that level must be done.
    public int StagesDone { get; set; }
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
