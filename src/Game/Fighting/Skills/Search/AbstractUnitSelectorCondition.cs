namespace Korrin.Units.CoreUnit.Skills;

/// A condition on all targets that a search has found, taken together.
public abstract class AbstractUnitSelectorCondition
{
    /// The suitable units; empty when the condition does not hold.
    public List<IUnit> SelectAvailable(List<IUnit> units) => units.Count == 0 ? [] : OnCheckCondition(units);

    protected abstract List<IUnit> OnCheckCondition(List<IUnit> units);
}

/// Two of the units must have a distance within this range. For a single unit the range must start below 0, because its distance to itself
/// is negative.
public sealed class TargetsOnDistanceCondition : AbstractUnitSelectorCondition
{
    /// Metres from body to body, least and most.
    public Vector2 Distance { get; init; }

    protected override List<IUnit> OnCheckCondition(List<IUnit> units) =>
        units.Exists(one => units.Exists(other => Distance.IsBetween(one.DistanceBetweenColliders(other)))) ? units : [];
}
