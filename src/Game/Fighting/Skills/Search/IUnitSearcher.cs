namespace Korrin.Units.CoreUnit.Skills;

/// Finds targets for one skill of one unit.
public interface IUnitSearcher
{
    /// Whether the unit's own conditions allow a search.
    bool CanSearch { get; }

    /// Whether the skill can also start when the search finds nobody.
    bool AvailableWithoutTargets { get; }

    /// The targets found, the best first. The list is reused by the next search.
    IReadOnlyList<IUnit> GetUnits();

    /// Finds the units near a point, whatever direction the unit looks in.
    List<IUnit> GetTargetsInRadius(Vector3 point, float radius);
}

/// For skills without targets: never finds anybody.
public sealed class MockUnitSearcher : IUnitSearcher
{
    public bool CanSearch => true;
    public bool AvailableWithoutTargets => true;

    public IReadOnlyList<IUnit> GetUnits() => [];

    public List<IUnit> GetTargetsInRadius(Vector3 point, float radius) => [];
}
