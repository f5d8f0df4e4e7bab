namespace Korrin.Units.CoreUnit;

/// All of them. Services that it gets it hands on to its parts.
public sealed class UnitAndCondition : IUnitCondition
{
    public List<IUnitCondition> AndConditions { get; init; } = [];

    public void Construct(Container container) => AndConditions.ForEach(container.Inject);

    public bool IsPassed(IUnit unit)
    {
        foreach (var condition in AndConditions)
            if (!condition.IsPassed(unit))
                return false;
        return true;
    }
}

/// Any of them. Services that it gets it hands on to its parts.
public sealed class UnitOrCondition : IUnitCondition
{
    public List<IUnitCondition> OrConditions { get; init; } = [];

    public void Construct(Container container) => OrConditions.ForEach(container.Inject);

    public bool IsPassed(IUnit unit)
    {
        foreach (var condition in OrConditions)
            if (condition.IsPassed(unit))
                return true;
        return false;
    }
}
