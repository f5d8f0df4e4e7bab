namespace Korrin.Units.CoreUnit.Skills;

/// Finds targets for one skill of one unit.
public interface IUnitSearcher
{
    /// Whether the unit is fit to look for anybody.
    bool CanSearch { get; }
    bool AvailableWithoutTargets { get; }

    /// Whom it finds, the best first. The list holds until the next search.
    IReadOnlyList<IUnit> GetUnits();

    /// Finds whoever is near that point, wherever the unit looks.
    List<IUnit> GetTargetsInRadius(Vector3 point, float radius);
}

/// A searcher for skills that need nobody: it finds nobody.
public sealed class MockUnitSearcher : IUnitSearcher
{
    public bool CanSearch => true;
    public bool AvailableWithoutTargets => true;

    public IReadOnlyList<IUnit> GetUnits() => [];

    public List<IUnit> GetTargetsInRadius(Vector3 point, float radius) => [];
}
