/*
 * Two conditions with a fixed answer: they read neither their config nor any game state.
 */
namespace Korrin.Session.Conditions;

using Korrin.Common.Metagame.Configuration.LogicOperations;

public sealed class TrueCondition : Condition<TrueConditionConfig>
{
    public override bool Check() => true;
}

public sealed class FalseCondition : Condition<FalseConditionConfig>
{
    public override bool Check() => false;
}
