using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.ProvingGround;

/// What movements cannot begin without.
public static class LabSkills
{
    private const float JumpSpeed = 16, WallJumpSpeed = 14, SlowestWallRun = 6;

    public static LabSkillModel Jump => field ??= new("Jump", (unit, _) => PushOff(unit));
    public static LabSkillModel WallJump => field ??= new("WallRunningJump", (unit, args) => LeaveWall(unit, (Vector3)args[0]));
    public static LabSkillModel BeginWallRun => field ??= new("BeginWallRunning", (unit, _) => StepOnWall(unit));

    /// Only their buttons matter.
    public static LabSkillModel Ascend => field ??= new("AltitudeIncreasing", (_, _) => Nothing());
    public static LabSkillModel Descend => field ??= new("AltitudeReduction", (_, _) => Nothing());

    private static Routine Nothing()
    {
        yield break;
    }

    /// The ground lets go first.
    private static Routine PushOff(IUnit unit)
    {
        yield return Wait.Frame;
        yield return Wait.For(Rise(unit, unit.Body.Velocity.Flat + Vector3.Up * JumpSpeed));
    }

    private static Routine Rise(IUnit unit, Vector3 velocity)
    {
        unit.State.Attributes.TryApply(InAir);
        for (unit.Body.Velocity = velocity; unit.Body.Velocity.Y > 0;)
        {
            unit.Body.ApplyGravity(Clock.Delta);
            unit.Body.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
    }

    private static Routine LeaveWall(IUnit unit, Vector3 direction)
    {
        unit.State.Attributes.TryRemove(WallRunning);
        return Rise(unit, direction * WallJumpSpeed);
    }

    /// What ran into the wall goes on up the wall.
    private static Routine StepOnWall(IUnit unit)
    {
        var (isFound, wall) = unit.Detector.IsAvailableWallRunning();
        if (isFound)
        {
            var speed = MathF.Max(unit.Body.Velocity.Length(), SlowestWallRun);
            var along = (Quaternion.Between(wall.Normal, Vector3.Down) * unit.Body.Forward).Without(wall.Normal);
            unit.Body.Forward = -wall.Normal.Flat;
            unit.Body.Velocity = along.Normalized * speed;
            unit.State.Attributes.TryApply(WallRunning);
        }
        unit.State.Attributes.TryRemove(BeginWallRunning);
        yield break;
    }
}
