/*
 * Supplies constant answers that ignore both Config and the game state, for places where a
 * configuration needs a condition that is always or never met.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;
using FalseConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.FalseConditionConfig;
using TrueConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.TrueConditionConfig;

namespace Korrin.Session.Conditions;

public sealed class TrueCondition : Condition<TrueConditionConfig>
{
    public override bool Check() => true;
}

public sealed class FalseCondition : Condition<FalseConditionConfig>
{
    public override bool Check() => false;
}
