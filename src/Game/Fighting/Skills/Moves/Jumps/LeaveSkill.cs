/*
 * Turns the unit to the direction that a subclass returns from GetWay, plays the start animation,
 * then blends the velocity into that of the leap while moving the body each frame.
 */
namespace Korrin.Units.CoreUnit.Skills;

public abstract class LeaveSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpBeginAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpFlyAnimation { get; init; } = new();

    /// Metres a second.
    public float JumpVerticalVelocity { get; init; }
    public float JumpForwardVelocity { get; init; }

    /// Seconds until this velocity is reached.
    public float IncreaseVelocityDuration { get; init; }
}

/// Turns round and leaves through the air.
public abstract class LeaveSkill<T>(IUnit unit, T model, IConfigProviderService configs) : AbstractActiveSkill<T>(unit, model, configs)
    where T : LeaveSkillModel
{
    protected override Routine SkillSequence()
    {
        // Height is dropped first, so a way that points straight up or down counts as zero and the
        // unit keeps its facing.
        if (GetWay().Flat is var way && !way.IsZero())
            UnitBody.Forward = way.Normalized;
        yield return Wait.For(StartTrigger(Data.JumpBeginAnimation));
        var from = UnitBody.Velocity;
        var to = Vector3.Up * Data.JumpVerticalVelocity + UnitBody.Forward * Data.JumpForwardVelocity;
        var duration = MathF.Max(Data.IncreaseVelocityDuration, Unit.Animator.SetTrigger(Data.JumpFlyAnimation));
        for (var time = 0f; time < duration; time += Clock.Delta)
        {
            // With an IncreaseVelocityDuration of 0.4, a quarter of the change is reached at 0.1
            // s, and from 0.4 s the full velocity holds until a longer animation ends. Zero gives
            // the full velocity at once and avoids dividing by zero.
            UnitBody.Velocity = Vector3.Lerp(
                from,
                to,
                Data.IncreaseVelocityDuration > 0 ? (time / Data.IncreaseVelocityDuration).Clamped01 : 1
            );
            UnitBody.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
    }

    /// The direction of the leap; zero for the hero's present direction.
    protected abstract Vector3 GetWay();
}
