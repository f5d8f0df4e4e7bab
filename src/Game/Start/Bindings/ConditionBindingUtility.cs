using ICondition = Korrin.Common.Metagame.Configuration.LogicOperations.ICondition;
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Session.Conditions;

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
