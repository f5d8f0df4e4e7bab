namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class BattlePassIsAnyRewardCollectedConditionConfig : IConditionConfig
{
    public bool IsAnyRewardCollected;
}

public sealed class BattlePassLevelGreaterConditionConfig : IConditionConfig
{
    public int Level;
    /// Turns the answer round.
    public bool ReturnTrueIfNotObtained;
}

public sealed class HasUniqueContentObtainedConditionConfig : IConditionConfig
{
    public IUniqueContent Content = null!;
    /// Turns the answer round.
    public bool ReturnTrueIfNotObtained;
}

public sealed class SessionCountGreaterConditionConfig : IConditionConfig
{
    public int SessionCount;
}

public sealed class FeatureConditionConfig : IConditionConfig
{
    public FeatureId FeatureId = null!;
    public bool Enable;
}

public sealed class TutorialEventExistsConditionConfig : IConditionConfig
{
    public TutorialEventId TutorialEventId = null!;
}

/// Real seconds since the current step of a lesson began.
public sealed class WaitFromStepActivationConditionConfig : IConditionConfig
{
    public float Seconds;
}
