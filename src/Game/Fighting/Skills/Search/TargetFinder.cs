namespace Korrin.Units.CoreUnit.Skills;

/// Keeps one target, and takes another as soon as that one no longer will do.
public sealed class TargetFinder(
    IUnit unit,
    Vector2 forwardRange,
    bool forwardOnly,
    bool onlyGrounded,
    bool isRangeSkill,
    IUnitCondition? unitCondition
) : IUnitFinder
{
    /// Metres to the side, for whoever shoots.
    private const float FarAside = 1000;

    private IUnit? _target;

    public IUnit? Target
    {
        get => HasTarget() ? _target : null;
        set => _target = value;
    }

    public bool HasTarget() => IsTargetValid(_target) || (_target = Find()) is not null;

    public bool IsTargetValid(IUnit? target) =>
        target is { IsExist: true, State.IsDead: false }
        && unitCondition?.IsPassed(target) != false
        && (!onlyGrounded || target.State.IsOnGround);

    /// Whoever is ahead goes before whoever is behind. Who shoots takes the nearest to the line of sight, others the nearest.
    public IUnit? Find() => Find(isFacing: true) ?? (forwardOnly ? null : Find(isFacing: false));

    public List<IUnit> FindAll() => throw new NotImplementedException();

    private IUnit? Find(bool isFacing)
    {
        var aside = isRangeSkill ? FarAside : unit.Stats.GetStaticStat(StaticStatsUtility.HIT_Z_RANGE);
        return unit.GetAliveTargets()
            .Where(target =>
                IsTargetValid(target)
                && unit.IsFacingToTarget(target.Body.Transform) == isFacing
                && forwardRange.IsBetween(unit.GetForwardDistance(target))
                && unit.GetSideDistance(target) < aside
            )
            .MinBy(target => isRangeSkill ? unit.GetSideDistance(target) : unit.GetForwardDistance(target));
    }
}
