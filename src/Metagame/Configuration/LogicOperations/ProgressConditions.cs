namespace Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class BattlePassIsAnyRewardCollectedConditionConfig : IConditionConfig
{
    public bool IsAnyRewardCollected { get; set; }
}

/// True if a reward of the logbook can be collected, on either side.
public sealed class BattlePassCanCollectAnyRewardConditionConfig : IConditionConfig;

public sealed class BattlePassLevelGreaterConditionConfig : IConditionConfig
{
    public int Level { get; set; }

    /// Inverts the condition.
    public bool ReturnTrueIfNotObtained { get; set; }
}

public sealed class HasUniqueContentObtainedConditionConfig : IConditionConfig
{
    public IUniqueContent Content { get; set; } = null!;

    /// Inverts the condition.
    public bool ReturnTrueIfNotObtained { get; set; }
}

public sealed class SessionCountGreaterConditionConfig : IConditionConfig
{
    public int SessionCount { get; set; }
}

public sealed class FeatureConditionConfig : IConditionConfig
{
    public FeatureId FeatureId { get; set; } = null!;
    public bool Enable { get; set; }
}

public sealed class TutorialEventExistsConditionConfig : IConditionConfig
{
    public TutorialEventId TutorialEventId { get; set; } = null!;
}

/// True after so many real seconds of the current step of a lesson.
public sealed class WaitFromStepActivationConditionConfig : IConditionConfig
{
    public float Seconds { get; set; }
}
