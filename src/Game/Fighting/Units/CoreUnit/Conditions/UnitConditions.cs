namespace Korrin.Units.CoreUnit;

/// Passes when all parts do, and hands on to them the services that it gets.
public sealed class UnitAndCondition : AndCondition<IUnitCondition, IUnit>, IUnitCondition
{
    public void Construct(Container container) => AndConditions.ForEach(container.Inject);
}

/// Passes when any part does, and hands on to them the services that it gets.
public sealed class UnitOrCondition : OrCondition<IUnitCondition, IUnit>, IUnitCondition
{
    public void Construct(Container container) => OrConditions.ForEach(container.Inject);
}
