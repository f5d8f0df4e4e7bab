namespace Korrin.Units.CoreUnit.Skills;

/// Ways through the air that an animation shapes.
public static class Leaps
{
    /// Takes a unit across to a goal that may move, as far as walls allow; up and down as the animation does it, and down at the end.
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
                unit.Body.ForceMoveTo(Vector3.Blend(start, goal(), across?.At(share).Clamped01 ?? share) + Vector3.Up * height);
                unit.Body.MoveAnimatorToBody(); // or the figure would leap as high again, above its body
            }
        );
    }
}
