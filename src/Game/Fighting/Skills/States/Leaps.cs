namespace Korrin.Units.CoreUnit.Skills;

/// Leaps whose height comes from an animation.
public static class Leaps
{
    /// Metres above the feet from which the search for a ceiling starts, so that the floor is not found.
    private const float Knee = 0.5f;

    /// Metres up or down to a floor on which a leap ends, and metres above the floor where the unit is put. From inside the floor it would
    /// fall through.
    private const float Sole = 0.15f;
    private const float AboveFloor = 0.01f;

    /// Moves a unit to a goal that may itself move. The height comes from the animation, but stays below ceilings, and the leap ends on the
    /// floor. Walls stop the unit.
    public static Routine Leap(this IUnit unit, float seconds, Curve? across, Func<Vector3> goal)
    {
        unit.Movement.DisableRootMotion = true;
        var start = unit.Body.Position;
        var height = 0f;
        return CoroutineExtention.StartLerp(
            seconds,
            share =>
            {
                height = share < 1 ? height + unit.Animator.Driver.DeltaPosition.Y : 0;
                var low = Vector3.Blend(start, goal(), across?.At(share).Clamped01 ?? share);
                if (share >= 1 && Ground.TryFind(low, Sole, Sole, out var floor))
                    low.Y = floor.Point.Y + AboveFloor;
                unit.Body.ForceMoveTo(low + Vector3.Up * MathF.Min(height, RoomAbove(low, unit.Body.Height, height)));
                unit.Body.MoveAnimatorToBody(); // otherwise the animation would lift the figure once more, above its body
            }
        );
    }

    /// Metres that a body can rise from this place, at most the wanted height.
    private static float RoomAbove(Vector3 place, float body, float wanted) =>
        Physics.Cast(new(place + Vector3.Up * Knee, Vector3.Up), wanted + body - Knee, Ground.Solid, out var ceiling)
            ? MathF.Max(0, ceiling.Distance + Knee - body)
            : wanted;
}
