namespace Korrin.Units.CoreUnit.Skills;

/// A choice of targets, as data.
public sealed class UnitFindConfig : Asset
{
    public float RequiredEnergy { get; init; }
    public int MinCount { get; init; }
    public int MaxCount { get; init; }
    public IUnitCondition? UnitConditions { get; init; }
    public Vector2 SideRange { get; init; }
    public float ForwardBeginDistance { get; init; }
    public float ForwardDistance { get; init; }
    public bool SearchBackward { get; init; }
    public bool MustBeUnitBackward { get; init; }
    public bool AllowUnitsBetweenTarget { get; init; }
    public IReadOnlyList<AbstractUnitSelectorCondition> Conditions { get; init; } = [];
}

/// Lets a group of targets through, or nobody.
public abstract class AbstractUnitSelectorCondition
{
    public List<IUnit> SelectAvailable(List<IUnit>? units) => units is { Count: > 0 } ? OnCheckCondition(units) : [];
    protected virtual List<IUnit> OnCheckCondition(List<IUnit> units) => units;
}

/// Some two of them stand so far from each other.
public sealed class TargetsOnDistanceCondition : AbstractUnitSelectorCondition
{
    public Vector2 Distance { get; init; }

    protected override List<IUnit> OnCheckCondition(List<IUnit> units) =>
        units.Exists(one => units.Exists(other => Distance.IsBetween(one.DistanceBetweenColliders(other)))) ? units : [];
}
