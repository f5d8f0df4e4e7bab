namespace Korrin.Units.CoreUnit.Skills;

/// Keeps one target, and chooses another one as soon as it is no longer valid.
public sealed class TargetFinder(
    IUnit unit,
    Vector2 forwardRange,
    bool forwardOnly,
    bool onlyGrounded,
    bool isRangeSkill,
    IUnitCondition? unitCondition
) : IUnitFinder
{
    /// Metres to the side that are allowed for ranged skills.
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

    /// Targets ahead come before targets behind. Ranged skills take the target nearest to the line of sight, others the nearest one.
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
