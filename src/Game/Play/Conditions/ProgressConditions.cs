/*
 * Answers questions about the battle pass, owned content, feature flags, tutorials and play
 * sessions. Several configurations carry a flag that turns the answer round, so one condition
 * serves both a question and its opposite. The values are read from the services at each Check.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Session.Conditions;

public sealed class BattlePassIsAnyRewardCollectedCondition(IBattlePassProvider battlePassProvider)
    : Condition<BattlePassIsAnyRewardCollectedConditionConfig>
{
    /// <summary>
    /// With IsAnyRewardCollected set to false, this holds as long as no reward has been collected.
    /// </summary>
    public override bool Check() => battlePassProvider.Get().IsAnyRewardCollected == Config.IsAnyRewardCollected;
}

public sealed class BattlePassCanCollectAnyRewardCondition(IBattlePassProvider battlePassProvider)
    : Condition<BattlePassCanCollectAnyRewardConditionConfig>
{
    public override bool Check()
    {
        var logbook = battlePassProvider.Get();
        // One sequence with a reward to collect is enough, and Premium is asked only if Free has
        // none.
        return logbook.GetSequence(BattlePassSequenceId.Free).CanCollectAnyRewards
            || logbook.GetSequence(BattlePassSequenceId.Premium).CanCollectAnyRewards;
    }
}

public sealed class BattlePassLevelGreaterCondition(IBattlePassProvider battlePassProvider)
    : Condition<BattlePassLevelGreaterConditionConfig>
{
    /// <summary>
    /// The greater-than comparison is evaluated first and the flag then reverses it. With Level 10,
    /// level 11 passes when the flag is false; when it is true, level 10 and below pass.
    /// </summary>
    public override bool Check() => battlePassProvider.Get().LevelInfo.Level > Config.Level != Config.ReturnTrueIfNotObtained;
}

public sealed class HasUniqueContentObtainedCondition(IContentService contentService) : Condition<HasUniqueContentObtainedConditionConfig>
{
    /// <summary>
    /// Owned content passes when the flag is false, missing content when it is true.
    /// </summary>
    public override bool Check() => contentService.HasUniqueContent(Config.Content) != Config.ReturnTrueIfNotObtained;
}

/// Checks a feature flag by its name.
public sealed class FeatureCondition(IGameFeaturesConfiguration gameFeaturesConfiguration) : Condition<FeatureConditionConfig>
{
    public override bool Check()
    {
        var name = Config.FeatureId.ToString();
        // Finds the property by reflection, so the feature id must equal the property's name
        // exactly. Renaming a property breaks configurations only at run time.
        var feature = typeof(IGameFeaturesConfiguration).GetProperty(name ?? "");
        // A missing property and one that is not a bool both end in the exception, so a misspelt
        // id is not mistaken for a feature that is off.
        return feature?.GetValue(gameFeaturesConfiguration) is bool isOn
            ? isOn == Config.Enable
            : throw new ConfigurationException($"There is no feature '{name}' that could be on or off.");
    }
}

public sealed class TutorialEventExitsCondition(ITutorialService tutorialService) : Condition<TutorialEventExistsConditionConfig>
{
    public override bool Check() => tutorialService.HasEvent(Config.TutorialEventId);
}

public sealed class SessionCountGreaterCondition : Condition<SessionCountGreaterConditionConfig>
{
    /// <summary>
    /// Strict: with SessionCount 3 it holds from a count of 4.
    /// </summary>
    public override bool Check() => AnalyticsSession.Count > Config.SessionCount;
}

public sealed class WaitFromStepActivationCondition(ISkillTutorialContext skillTutorialContext)
    : Condition<WaitFromStepActivationConditionConfig>
{
    /// <summary>
    /// The limit is included: a step activated at 100 with Seconds 3 passes from 103 on.
    /// </summary>
    public override bool Check() => Clock.RealNow - skillTutorialContext.CurrentStepActivationTimestamp >= Config.Seconds;
}
