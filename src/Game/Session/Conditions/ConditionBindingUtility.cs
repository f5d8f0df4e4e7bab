/*
 * Registers the condition service and each concrete type in this assembly that implements the
 * aliased ICondition. The scan runs once, so a new condition class needs no binding line of its
 * own.
 */
using ICondition = Korrin.Common.Metagame.Configuration.LogicOperations.ICondition;

namespace Korrin.Session.Conditions;

using Korrin.Common.Metagame.Configuration.LogicOperations;

public static class ConditionBindingUtility
{
    private static readonly Type[] Conditions =
        [.. typeof(ConditionBindingUtility).Assembly.GetTypes().Where(type => type is { IsAbstract: false } && type.IsAssignableTo(typeof(ICondition)))];

    public static void BindConditionService(Container container)
    {
        container.Bind<ConditionService>();
        foreach (var condition in Conditions) container.Bind(condition);
    }
}
