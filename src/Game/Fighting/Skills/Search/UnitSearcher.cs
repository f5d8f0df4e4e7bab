/*
 * Narrows the units around one unit down to a skill's targets. GetUnits takes the candidates of
 * the configured type, keeps those inside the scanner's volume, drops those that fail their own
 * condition or are hidden, and last applies the conditions on the group. It tests neither
 * CanSearch nor TargetsCount. The scanner and the layer mask are chosen once, at construction.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class UnitSearcher(IUnit unit, SearchUnitConfig searchUnitConfig, TargetsSearchConfig targetsSearchConfig) : IUnitSearcher
{
    private static readonly Layers UsualObstacles =
        (Layers)UnitUtils.EnemyLayer | UnitUtils.PlayerLayer | UnitUtils.AreaLayer | UnitUtils.EnvironmentLayer;

    private readonly IVolumeScanner _volumeScanner = searchUnitConfig.GetScanner(targetsSearchConfig);
    private readonly Layers _layerMask = searchUnitConfig.UseCustomObstaclesLayers ? searchUnitConfig.ObstaclesLayers : UsualObstacles;
    private readonly List<IUnit> _cachedTargets = [];

    public bool CanSearch => searchUnitConfig.UnitConditions.IsPassed(unit);
    public bool AvailableWithoutTargets => searchUnitConfig.TargetsCount.X < 1;

    private IReadOnlyList<IUnit> Candidates =>
        searchUnitConfig.UnitType == SearchUnitConfig.SearchUnitType.Enemy ? unit.CombatManager.EnemyAround : unit.CombatManager.Neutrals;

    /// <summary>
    /// Without group conditions the result is the cached list itself, which the next call clears.
    /// </summary>
    public IReadOnlyList<IUnit> GetUnits()
    {
        _cachedTargets.Clear();
        if (searchUnitConfig.UnitSearchConditions?.IsPassed(unit) == false)
            return _cachedTargets;
        foreach (var target in _volumeScanner.GetTargets(unit, Candidates))
            if (searchUnitConfig.TargetConditions.IsPassed(target) && (searchUnitConfig.AllowObstaclesBetween || !IsAnythingBefore(target)))
                _cachedTargets.Add(target);
        var found = _cachedTargets;
        // Each condition sees only what the one before it has left, so their order can change the
        // result.
        for (var i = 0; i < searchUnitConfig.Conditions.Count; i++)
            found = searchUnitConfig.Conditions[i].SelectAvailable(found);
        return found;
    }

    /// <summary>
    /// Ignores the volume, the conditions and obstacles, and fills a new list. A body's edge is
    /// enough: radius 2 reaches a unit of radius 0.5 at 2.5 m.
    /// </summary>
    public List<IUnit> GetTargetsInRadius(Vector3 point, float radius)
    {
        var found = new List<IUnit>();
        foreach (var target in Candidates)
            if (target.IsExist && Vector3.Distance(point, target.Body.Position) <= radius + target.Body.Radius)
                found.Add(target);
        return found;
    }

    private bool IsAnythingBefore(IUnit target)
    {
        var from = unit.Body.ColliderCenter;
        var to = target.Body.ColliderCenter;
        var direction = (to - from).Normalized;
        var way = new Ray(from + direction * unit.Body.Radius, direction);
        if (!Physics.Cast(way, Vector3.Distance(from, to), _layerMask, out var hit))
            return false;
        var met = hit.Collider?.Find<IUnit>();
        // A hit without a unit, such as a wall, blocks the view, and so does a third unit; the
        // searcher and the target do not.
        return met is null || met != unit && met != target;
    }
}
