namespace Korrin.Common.Metagame.Configuration.LogicOperations;

/// Of none, all are true.
public sealed class AndConditionConfig : IConditionConfig
{
    public List<IConditionConfig> ConditionConfigs = [];
}

/// Of none, not one is true.
public sealed class OrConditionConfig : IConditionConfig
{
    public List<IConditionConfig> ConditionConfigs = [];
}

public sealed class NotConditionConfig : IConditionConfig
{
    public IConditionConfig ConditionConfig = null!;
}

public sealed class TrueConditionConfig : IConditionConfig;

public sealed class FalseConditionConfig : IConditionConfig;
