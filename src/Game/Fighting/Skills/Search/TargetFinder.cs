namespace Korrin.Units.CoreUnit.Skills;

public interface IUnitFinder
{
    IUnit? Find();
    List<IUnit> FindAll();
}

/// Keeps one target as long as it will do, and then finds another.
public sealed class TargetFinder(IUnit unit, Vector2 forwardRange, bool forwardOnly, bool onlyGrounded, bool isRangeSkill, IUnitCondition? unitCondition) : IUnitFinder
{
    /// Metres to the side that nobody shoots past.
    private const float SideRangeOfShots = 1000;

    private IUnit? _target;

    public IUnit? Target
    {
        get => HasTarget() ? _target : null;
        set => _target = value;
    }

    private float SideRange => isRangeSkill ? SideRangeOfShots : unit.Stats.GetStaticStat(StaticStatsUtility.HIT_Z_RANGE);

    /// The stage is a stretch of the world's x; none: anywhere.
    public static bool IsInStage(IUnit unit, Vector2 stageRange) => stageRange.IsZero() || stageRange.IsBetween(unit.Body.Position.X);

    public bool HasTarget()
    {
        if (!IsTargetValid(_target)) _target = Find();
        return _target is not null;
    }

    public bool IsTargetValid(IUnit? target) => target is { IsExist: true, State.IsDead: false } && unitCondition?.IsPassed(target) != false && (!onlyGrounded || target.State.IsOnGround);

    public IUnit? Find() => Find(isFacing: true) ?? (forwardOnly ? null : Find(isFacing: false));
    public List<IUnit> FindAll() => throw new NotImplementedException();

    private IUnit? Find(bool isFacing)
    {
        IUnit? best = null;
        var least = float.MaxValue;
        foreach (var target in unit.GetAliveTargets())
        {
            if (!IsTargetValid(target) || unit.IsFacingToTarget(target.Body.Transform) != isFacing) continue;
            var (ahead, aside) = (unit.GetForwardDistance(target), unit.GetSideDistance(target));
            var distance = isRangeSkill ? aside : ahead;
            if (forwardRange.IsBetween(ahead) && aside < SideRange && distance < least) (best, least) = (target, distance);
        }
        return best;
    }
}
