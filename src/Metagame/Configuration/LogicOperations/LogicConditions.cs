namespace Korrin.Common.Metagame.Configuration.LogicOperations;

/// True if all its conditions are, also without any.
public sealed class AndConditionConfig : IConditionConfig
{
    public List<IConditionConfig> ConditionConfigs { get; set; } = [];
}

/// True if one of its conditions is; without any it is false.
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
