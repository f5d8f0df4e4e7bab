namespace Korrin.Units.CoreUnit.Skills;

/// What has to hold for all whom a search has found, taken together.
public abstract class AbstractUnitSelectorCondition
{
    /// Those who will do; nobody where it does not hold.
    public List<IUnit> SelectAvailable(List<IUnit> units) => units.Count == 0 ? [] : OnCheckCondition(units);

    protected abstract List<IUnit> OnCheckCondition(List<IUnit> units);
}

/// Two of them stand so far apart. Whoever is to do alone needs a range that reaches below 0: nobody is further than that from himself.
public sealed class TargetsOnDistanceCondition : AbstractUnitSelectorCondition
{
    /// Metres from body to body, least and most.
    public Vector2 Distance { get; init; }

    protected override List<IUnit> OnCheckCondition(List<IUnit> units) =>
        units.Exists(one => units.Exists(other => Distance.IsBetween(one.DistanceBetweenColliders(other)))) ? units : [];
}
