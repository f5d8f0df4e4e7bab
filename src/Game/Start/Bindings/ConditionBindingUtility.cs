/*
 * Registers the condition service and the types from Kinds.All that can be assigned to ICondition;
 * the alias settles which ICondition is meant.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;
using ICondition = Korrin.Common.Metagame.Configuration.LogicOperations.ICondition;

namespace Korrin.Session.Conditions;

public static class ConditionBindingUtility
{
    /// <summary>
    /// Filtered once and then reused by each call.
    /// </summary>
    private static readonly Type[] Conditions = [.. Kinds.All.Where(typeof(ICondition).IsAssignableFrom)];

    public static void BindConditionService(Container container)
    {
        container.Bind<ConditionService>();
        foreach (var condition in Conditions)
            container.Bind(condition);
    }
}
