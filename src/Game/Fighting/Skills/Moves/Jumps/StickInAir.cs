namespace Korrin.Units.CoreUnit.Skills;

/// What the stick has to say to whoever jumps.
internal static class StickInAir
{
    /// The speed ahead: the range's x with the stick to the side or at rest, its y with the stick straight ahead.
    public static float SpeedAhead(this IUnit unit, Vector2 range)
    {
        var ahead = Vector2.Dot(unit.State.MoveDirection.Normalized, unit.Body.Forward.FromAbove).Clamped01;
        return float.Lerp(range.X, range.Y, ahead);
    }

    /// Turns a jump where the stick points. It gains speed, in metres a second each update, up to that of a run.
    public static void SteerInAir(this IUnit unit, Transform? camera, float rotateSpeed, float gain)
    {
        unit.RotateByInput(unit.State.MoveDirection, camera, rotateSpeed);
        var velocity = unit.Body.Velocity + unit.State.MoveDirection.ToVector3() * (gain * Clock.Scale);
        unit.Body.Velocity = velocity.Flat.AtMost(unit.Movement.Settings.Stats.RunSpeed) with { Y = velocity.Y };
    }
}
