namespace Korrin.Units;

/// In a crowd few fight at a time. Those who wait at its rim think and go in strides.
public static class CrowdStrides
{
    /// Metres around the player and the foe's target within which everybody is minded.
    private const float Rim = 4;

    /// Updates of a stride: always even, for foes take full and light updates in turns.
    private const int Longest = 8;
    private const int Shortest = 2;

    /// Metres of a stride: it must be shorter than a body's radius, or it would lead into walls.
    private const float LongestWay = 0.25f;

    /// The updates of the stride that may begin now; one where none does. Foes take turns by their number.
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
