using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.ProvingGround;

/// The skills without which movements cannot begin.
public static class LabSkills
{
    private const float JumpSpeed = 16;

    public static LabSkillModel Jump => field ??= new("Jump", (unit, _) => PushOff(unit));

    /// These two skills only need their buttons, and do nothing.
    public static LabSkillModel Ascend => field ??= new("AltitudeIncreasing", (_, _) => Nothing());
    public static LabSkillModel Descend => field ??= new("AltitudeReduction", (_, _) => Nothing());

    private static Routine Nothing()
    {
        yield break;
    }

    /// Makes a unit jump. One frame passes first, so that it leaves the ground.
    private static Routine PushOff(IUnit unit)
    {
        yield return Wait.Frame;
        yield return Wait.For(Rise(unit, unit.Body.Velocity.Flat + Vector3.Up * JumpSpeed));
    }

    private static Routine Rise(IUnit unit, Vector3 velocity)
    {
        unit.State.Attributes.TryApply(InAir);
        for (unit.Body.Velocity = velocity; unit.Body.Velocity.Y > 0; )
        {
            unit.Body.ApplyGravity(Clock.Delta);
            unit.Body.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
    }
}
