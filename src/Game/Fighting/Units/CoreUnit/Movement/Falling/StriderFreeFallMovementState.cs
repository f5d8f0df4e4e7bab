namespace Korrin.Units.CoreUnit;

/// Falls faster over the last metres, so that the next swing can start sooner.
public sealed class StriderFreeFallMovementState(
    IUnit unit,
    FreeFallMoveStateSettings stateSettings,
    ICameraManager cameraManager,
    IGameFeaturesConfiguration gameFeaturesConfiguration
) : FreeFallMovementState(unit, stateSettings, cameraManager)
{
    private bool IsOn => gameFeaturesConfiguration.IsAcceleratedStriderFallEnabled;

    /// A jump off the edge of a wall applies the gliding attribute, but this hero has no wings. With the collider of a gliding unit he
    /// would land partly inside the ground.
    public override void Enter()
    {
        Remove(UnitAttributesUtility.GlidingInAir);
        base.Enter();
    }

    protected override void ApplyGravity()
    {
        if (
            IsOn
            && Body.Velocity.Y <= StateSettings.StriderAcceleratedFallTriggerSpeed
            && HasGround(StateSettings.StriderAcceleratedFallDistance)
        )
            Body.ApplyGravity(Clock.Delta, StateSettings.StriderAcceleratedFallSpeed, StateSettings.StriderAcceleratedFallValue);
        else
            base.ApplyGravity();
    }

    protected override Vector2 TurningStick(Vector2 stick) =>
        IsOn ? stick * new Vector2(StateSettings.StriderFallJoystickModifierX, StateSettings.StriderFallJoystickModifierY) : stick;
}
