/*
 * Slows a unit down after a flight and holds the Landing attribute for the length of the landing
 * animation. Enter clears the flight attributes, sets the deadline and resets skills; Move then
 * carries the body on and removes Landing once the deadline has passed.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// The landing at the end of a flight.
public sealed class FlightLandingMovementState(IUnit unit, ICameraManager cameraManager, FlightLandingMovementStateSettings settings)
    : AbstractMovementState(unit, cameraManager)
{
    private static readonly IReadOnlyList<UnitAttribute> FlyingAttributes = [GlidingInAir, FloatInAir, BeginWallRunning];

    private double _exitTime;

    public override void Enter()
    {
        Unit.Equipment?.BroomSlot.Unequip();
        State.Attributes.TryRemove(FlyingAttributes);
        // Flight pitches the body up or down, so its front is levelled for the ground.
        Body.Forward = Body.Forward.Flat;
        Apply(Landing);
        // SetTrigger's result counts as the duration: entered at 20 with 1.5, the landing lasts
        // until 21.5.
        _exitTime = Clock.Now + Animator.SetTrigger(settings.Landing);
        Body.Velocity *= settings.SpeedDecrease;
        var skills = Unit.CombatManager.ActiveSkills;
        skills?.InterruptAll();
        foreach (var skill in settings.SkillsToResetCooldown)
            skills?.Get(skill)?.Reset();
    }

    /// Ends the landing. This also applies to a unit that runs on before the end of the animation.
    public override void Exit()
    {
        Remove(Landing);
        Unit.Events.Fire(new UnitLandedSignal(Unit));
    }

    public override void OnFixedUpdate() => Body.ApplyGravity(Clock.FixedDelta);

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        Unit.ResetSkinLookDirection();
        Body.ApplyVelocity(Clock.Delta);
        if (_exitTime < Clock.Now)
            Remove(Landing);
    }
}
