namespace Korrin.Units.CoreUnit;

/// Services that it gets it hands on to its parts.
public sealed class UnitAndCondition : AndCondition<IUnitCondition, IUnit>, IUnitCondition
{
    public void Construct(Container container) => AndConditions.ForEach(container.Inject);
}

/// Services that it gets it hands on to its parts.
public sealed class UnitOrCondition : OrCondition<IUnitCondition, IUnit>, IUnitCondition
{
    public void Construct(Container container) => OrConditions.ForEach(container.Inject);
}
