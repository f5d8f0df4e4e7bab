namespace Korrin.Units.CoreUnit;

/// Any of them. Services that it gets it hands on to its parts.
public sealed class UnitOrCondition : IUnitCondition
{
    public List<IUnitCondition> OrConditions { get; init; } = [];

    public void Construct(Container container) => OrConditions.ForEach(container.Inject);

    public bool IsPassed(IUnit unit)
    {
        foreach (var condition in OrConditions)
            if (condition.IsPassed(unit)) return true;
        return false;
    }
}
