namespace Korrin.Units;

/// In a crowd only a few enemies fight at a time. The ones that wait at its edge are updated less often, in strides of several updates.
public static class CrowdStrides
{
    /// Metres around the player and the enemy's target within which all enemies get every update.
    private const float Rim = 4;

    /// The number of updates in a stride. It is always even, because enemies alternate between full and light updates.
    private const int Longest = 8;
    private const int Shortest = 2;

    /// The greatest movement in a stride in metres. It must be shorter than a body's radius; otherwise the unit could get into a wall.
    private const float LongestWay = 0.25f;

    /// The number of updates in the stride that can start now; 1 for a normal update. The enemy's number spreads the strides over the
    /// frames.
    public static int LengthFor(EnemyController foe, int number, UnitsSpacing spacing)
    {
        var turn = Clock.Frame + number;
        if (!spacing.IsThronged || turn % Shortest != 0 || !IsWaiting(foe, spacing))
            return 1;
        var length = Longest;
        while (length > Shortest && foe.Unit.Movement.CachedGroundedSpeed * Clock.RealDelta * length > LongestWay)
            length -= Shortest;
        return length - turn % length;
    }

    private static bool IsWaiting(EnemyController foe, UnitsSpacing spacing) =>
        foe is { CanEnemyMove: true, Bot.Token: null, Unit: { State.IsOnGround: true } unit }
        && unit.CombatManager.ActiveSkills is not { HasRunningSkill: true }
        && !spacing.IsNearTarget(unit.Body.Position, Rim);
}
