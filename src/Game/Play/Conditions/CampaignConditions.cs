/*
 * Answers questions about the campaign level and completed camps for configured conditions.
 * ConditionService sets Config immediately before it calls Check, and the result is worked out
 * anew from the providers at each call.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Session.Conditions;

public sealed class CampaignLevelEqualsCondition(ICampaignLevelProvider campaignLevelProvider, MainQuestChainsProgressService story)
    : Condition<CampaignLevelEqualsConditionConfig>
{
    /// <summary>
    /// StagesDone of 0 asks for the level alone. Otherwise a chain must be accepted, which is
    /// tested before its progress is read, and have at least that many stages complete.
    /// </summary>
    public override bool Check() =>
        campaignLevelProvider.LevelFor(Config.CountSideMissions) == Config.Level
        && (
            Config.StagesDone == 0
            || story.AcceptedChain is not null && story.GetAcceptedMissionProgress().StagesComplete >= Config.StagesDone
        );
}

public sealed class CampaignLevelGreaterCondition(ICampaignLevelProvider campaignLevelProvider)
    : Condition<CampaignLevelGreaterConditionConfig>
{
    /// <summary>
    /// Strict: a required level of 5 holds from 6 on.
    /// </summary>
    public override bool Check() => campaignLevelProvider.LevelFor(Config.CountSideMissions) > Config.RequiredCampaignLevel;
}

public sealed class CampaignLevelLesserCondition(ICampaignLevelProvider campaignLevelProvider)
    : Condition<CampaignLevelLesserConditionConfig>
{
    public override bool Check() => campaignLevelProvider.LevelFor(Config.CountSideMissions) < Config.RequiredCampaignLevel;
}

public sealed class CampaignRepeatableLevelEqualsCondition(ICampaignLevelProvider campaignLevelProvider)
    : Condition<CampaignRepeatableLevelEqualsConditionConfig>
{
    public override bool Check()
    {
        // With Level 10 and a repeat of 5, levels 10, 15 and 20 pass and 17 does not. The early
        // return rejects lower levels, as -5 % 5 would also be 0, and avoids a division by zero
        // when no repeat is set.
        var levelsSince = campaignLevelProvider.CurrentLevel - Config.Level;
        if (levelsSince <= 0 || Config.RepeatsAfterCount == 0)
            return levelsSince == 0;
        return levelsSince % Config.RepeatsAfterCount == 0;
    }
}

public sealed class CampCompletedCondition(IGameStateStorage gameStateStorage) : Condition<CampCompletedConditionConfig>
{
    /// <summary>
    /// A camp without a counter reads as 0 and so as not completed.
    /// </summary>
    public override bool Check() =>
        gameStateStorage.Get().CampSet.GetState(Config.CampSetId).MissionCompletionCounters.GetValueOrDefault(Config.Index) > 0;
}

file static class CampaignLevels
{
    public static int LevelFor(this ICampaignLevelProvider provider, bool countSideMissions) =>
        countSideMissions ? provider.CurrentCampaignPlusSideLevel : provider.CurrentLevel;
}
