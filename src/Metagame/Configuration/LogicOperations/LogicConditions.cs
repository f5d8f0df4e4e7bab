namespace Korrin.Common.Metagame.Configuration.LogicOperations;

/// Of none, all are true.
public sealed class AndConditionConfig : IConditionConfig
{
    public List<IConditionConfig> ConditionConfigs { get; set; } = [];
}

/// Of none, not one is true.
public sealed class OrConditionConfig : IConditionConfig
{
    public List<IConditionConfig> ConditionConfigs { get; set; } = [];
}

public sealed class NotConditionConfig : IConditionConfig
{
    public IConditionConfig ConditionConfig { get; set; } = null!;
}

public sealed class TrueConditionConfig : IConditionConfig;

public sealed class FalseConditionConfig : IConditionConfig;
