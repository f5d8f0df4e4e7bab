namespace Korrin.Units.CoreUnit;

/// Passes if all parts pass. Passes its services on to the parts.
public sealed class UnitAndCondition : AndCondition<IUnitCondition, IUnit>, IUnitCondition
{
    public void Construct(Container container) => AndConditions.ForEach(container.Inject);
}

/// Passes if any part passes. Passes its services on to the parts.
public sealed class UnitOrCondition : OrCondition<IUnitCondition, IUnit>, IUnitCondition
{
    public void Construct(Container container) => OrConditions.ForEach(container.Inject);
}
