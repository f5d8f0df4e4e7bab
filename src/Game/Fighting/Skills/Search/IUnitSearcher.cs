namespace Korrin.Units.CoreUnit.Skills;

/// Finds targets for one skill of one unit.
public interface IUnitSearcher
{
    /// The unit is fit to look for anybody.
    bool CanSearch { get; }
    bool AvailableWithoutTargets { get; }

    /// The best first. Holds until the next search.
    IReadOnlyList<IUnit> GetUnits();

    /// Whoever is near that point, wherever the unit looks.
    List<IUnit> GetTargetsInRadius(Vector3 point, float radius);
}

/// Needs nobody and finds nobody.
public sealed class MockUnitSearcher : IUnitSearcher
{
    public bool CanSearch => true;
    public bool AvailableWithoutTargets => true;

    public IReadOnlyList<IUnit> GetUnits() => [];

    public List<IUnit> GetTargetsInRadius(Vector3 point, float radius) => [];
}
