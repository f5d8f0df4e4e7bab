using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Session.Conditions;

/// A condition that several configurations share.
public sealed class ConditionPreset : Asset, IConditionConfig
{
    public required IConditionConfig Condition { get; init; }
}
