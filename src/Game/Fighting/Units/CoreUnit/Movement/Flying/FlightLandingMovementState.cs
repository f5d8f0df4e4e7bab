using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Brings a flight on to its feet.
public sealed class FlightLandingMovementState(IUnit unit, ICameraManager cameraManager, FlightLandingMovementStateSettings settings)
    : AbstractMovementState(unit, cameraManager)
{
    private static readonly IReadOnlyList<UnitAttribute> FlyingAttributes = [GlidingInAir, FloatInAir, BeginWallRunning];

    private double _exitTime;

    public override void Enter()
    {
        Unit.Equipment?.BroomSlot.Unequip();
        State.Attributes.TryRemove(FlyingAttributes);
        Body.Forward = Body.Forward.Flat;
        Apply(Landing);
        _exitTime = Clock.Now + Animator.SetTrigger(settings.Landing);
        Body.Velocity *= settings.SpeedDecrease;
        var skills = Unit.CombatManager.ActiveSkills;
        skills?.InterruptAll();
        foreach (var skill in settings.SkillsToResetCooldown)
            skills?.Get(skill)?.Reset();
    }

    /// Ends the landing: whoever runs on before the animation is over has landed too.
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
