namespace Korrin.Units.CoreUnit.Skills;

/// The conditions for the target of a shot, in metres ahead and to the side instead of a cone.
public sealed class UnitFindConfig : Asset
{
    /// Skill energy that the unit itself must have.
    public float RequiredEnergy { get; init; }

    /// The least and the greatest number of targets.
    public int MinCount { get; init; } = 1;
    public int MaxCount { get; init; } = 100;

    /// Each target must pass this condition.
    public IUnitCondition? UnitConditions { get; init; }

    /// Metres to either side, least and most.
    public Vector2 SideRange { get; init; } = new(0, 1000);

    /// Metres ahead where the range starts, and its length.
    public float ForwardBeginDistance { get; init; }
    public float ForwardDistance { get; init; }
    public Vector2 ForwardRange => new(ForwardBeginDistance, ForwardBeginDistance + ForwardDistance);

    /// Whether targets behind the unit are allowed, and whether one is required.
    public bool SearchBackward { get; init; }
    public bool MustBeUnitBackward { get; init; }

    /// Whether targets are allowed that stand behind another unit.
    public bool AllowUnitsBetweenTarget { get; init; }

    /// Conditions on all targets together.
    public IReadOnlyList<AbstractUnitSelectorCondition> Conditions { get; init; } = [];

    public List<IUnit> FindAll(IUnit unit)
    {
        if (unit.State.SkillEnergy.CurrentValue < RequiredEnergy)
            return [];
        var looksBehind = SearchBackward || MustBeUnitBackward;
        var behind = looksBehind ? WebTargetFinder.GetAvailableUnits(unit, isFacingToTarget: false).Where(IsInRange).ToList() : [];
        if (MustBeUnitBackward && behind.Count == 0)
            return [];
        var found = WebTargetFinder.GetAvailableUnits(unit, isFacingToTarget: true).Where(IsInRange).ToList();
        if (SearchBackward)
            found.AddRange(behind);
        if (!AllowUnitsBetweenTarget)
            found = found.FindAll(target => !unit.GetAliveTargets().Any(other => other != target && IsBetween(other, target)));
        foreach (var condition in Conditions)
            found = condition.SelectAvailable(found);
        return found.Count >= MinCount && found.Count <= MaxCount ? found : [];

        bool IsInRange(IUnit target) =>
            ForwardRange.IsBetween(unit.GetForwardDistance(target))
            && SideRange.IsBetween(unit.GetSideDistance(target))
            && WebTargetFinder.IsTargetStateValid(target)
            && UnitConditions?.IsPassed(target) != false;

        bool IsBetween(IUnit other, IUnit target)
        {
            var nearest = VectorUtility.GetClosestPointOnLine(other.Body.Position, unit.Body.Position, target.Body.Position);
            return Vector3.Distance(nearest, other.Body.Position) < other.Body.Radius;
        }
    }
}
