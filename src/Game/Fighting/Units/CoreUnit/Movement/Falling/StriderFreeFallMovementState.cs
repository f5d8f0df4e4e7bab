namespace Korrin.Units.CoreUnit;

/// Drops the last metres faster, so that swinging goes on sooner.
public sealed class StriderFreeFallMovementState(
    IUnit unit,
    FreeFallMoveStateSettings stateSettings,
    ICameraManager cameraManager,
    IGameFeaturesConfiguration gameFeaturesConfiguration
) : FreeFallMovementState(unit, stateSettings, cameraManager)
{
    private bool IsOn => gameFeaturesConfiguration.IsAcceleratedStriderFallEnabled;

    /// A leap off a wall's edge readies wings, and he has none: with a flyer's size he would land knee-deep in the ground.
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
