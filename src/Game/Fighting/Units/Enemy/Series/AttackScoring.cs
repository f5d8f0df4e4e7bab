namespace Korrin.Units;

/// Rates possible targets of an attack.
public static class AttackScoring
{
    /// The possible damage to a target in relation to the time that the attack needs.
    public static float GetAttackScore(this IUnit unit, IUnit target, ISkillsSeries series) =>
        target.State.AttractivenessAsTarget * series.AttackImpact / unit.GetAttackEffort(target, series);

    /// Seconds to reach the target and attack it.
    private static float GetAttackEffort(this IUnit unit, IUnit target, ISkillsSeries series)
    {
        var range = series[0].UseSkillDistance;
        var distance = unit.DistanceToCollider(target);
        var way = range.IsBetween(distance) ? 0 : MathF.Min(MathF.Max(0, distance - range.X), MathF.Max(0, distance - range.Y));
        var stats = unit.Movement.Settings.Stats;
        return way / (stats.RunByDefaultAtSkill ? stats.RunSpeed : stats.WalkSpeed) + series.AttackTime;
    }
}
