/*
 * Splits the living targets into those ahead and those behind, then picks from one side by
 * distance, position on the stage and state.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Finds the unit nearest to the line of sight. A negative range searches behind the unit.
public static class WebTargetFinder
{
    private static readonly UnitAttribute[] Unfit = [Dead, Dying, Laying];

    public static IUnit? FindTarget(IUnit unit, Vector2 findRange, Vector2 stageRange) =>
        FindTargetInRange(unit, GetAvailableUnits(unit, findRange.X > 0), findRange, stageRange);

    public static IEnumerable<IUnit> GetAvailableUnits(IUnit unit, bool isFacingToTarget) =>
        unit.GetAliveTargets().Where(target => unit.IsFacingToTarget(target.Body.Transform) == isFacingToTarget);

    /// <summary>
    /// Expects units from one side only, since Abs drops the sign: -2 to -6 is tested as 2 to 6.
    /// The stage range limits the target's world X. Gives null when nobody fits.
    /// </summary>
    public static IUnit? FindTargetInRange(IUnit unit, IEnumerable<IUnit> units, Vector2 validRange, Vector2 stageRange) =>
        units
            .Where(target =>
                Vector2.Abs(validRange).IsBetween(unit.GetForwardDistance(target))
                && stageRange.IsBetween(target.Body.Position.X)
                && IsTargetStateValid(target)
            )
            .MinBy(unit.GetSideDistance);

    /// <summary>
    /// A single one of these attributes is enough to rule a unit out.
    /// </summary>
    public static bool IsTargetStateValid(IUnit item) => !item.HasAnyAttribute(Unfit);
}
