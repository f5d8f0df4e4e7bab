namespace Korrin.Units.CoreUnit.Skills;

/// Ways through the air that an animation shapes.
public static class Leaps
{
    /// Metres above the feet from which a ceiling is looked for: the floor is none.
    private const float Knee = 0.5f;

    /// Metres up or down to a floor on which a leap ends, and above it: whoever fell on from inside it would fall through.
    private const float Sole = 0.15f;
    private const float AboveFloor = 0.01f;

    /// Takes a unit across to a goal that may move, as far as walls allow; up and down as the animation does it, but through no ceiling,
    /// and down at the end.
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
                unit.Body.MoveAnimatorToBody(); // or the figure would leap as high again, above its body
            }
        );
    }

    /// Metres that a body can rise from there, if it wants so many.
    private static float RoomAbove(Vector3 place, float body, float wanted) =>
        Physics.Cast(new(place + Vector3.Up * Knee, Vector3.Up), wanted + body - Knee, Ground.Solid, out var ceiling)
            ? MathF.Max(0, ceiling.Distance + Knee - body)
            : wanted;
}
