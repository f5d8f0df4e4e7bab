namespace Korrin.Units;

/// Whom it pays to attack.
public static class AttackScoring
{
    /// What a unit can do to a target for its trouble.
    public static float GetAttackScore(this IUnit unit, IUnit target, ISkillsSeries series) =>
        target.State.AttractivenessAsTarget * series.AttackImpact / unit.GetAttackEffort(target, series);

    /// Seconds to get to a target and strike.
    private static float GetAttackEffort(this IUnit unit, IUnit target, ISkillsSeries series)
    {
        var range = series[0].UseSkillDistance;
        var distance = unit.DistanceToCollider(target);
        var way = range.IsBetween(distance) ? 0 : MathF.Min(MathF.Max(0, distance - range.X), MathF.Max(0, distance - range.Y));
        var stats = unit.Movement.Settings.Stats;
        return way / (stats.RunByDefaultAtSkill ? stats.RunSpeed : stats.WalkSpeed) + series.AttackTime;
    }
}
