namespace Korrin.Units.CoreUnit.Skills;

/// The influence of the stick on jumps.
internal static class StickInAir
{
    /// The speed ahead: the range's x with the stick to the side or at rest, its y with the stick straight ahead.
    public static float SpeedAhead(this IUnit unit, Vector2 range)
    {
        var ahead = Vector2.Dot(unit.State.MoveDirection.Normalized, unit.Body.Forward.FromAbove).Clamped01;
        return float.Lerp(range.X, range.Y, ahead);
    }

    /// Turns a jump in the direction of the stick. In each update it gains `gain` metres a second, up to the run speed.
    public static void SteerInAir(this IUnit unit, Transform? camera, float rotateSpeed, float gain)
    {
        unit.RotateByInput(unit.State.MoveDirection, camera, rotateSpeed);
        var velocity = unit.Body.Velocity + unit.State.MoveDirection.ToVector3() * (gain * Clock.Scale);
        unit.Body.Velocity = velocity.Flat.AtMost(unit.Movement.Settings.Stats.RunSpeed) with { Y = velocity.Y };
    }
}
