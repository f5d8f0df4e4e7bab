using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Stays crouched after a landing until the player moves.
public sealed class SittingCrouchMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    /// Metres a second that press the body down, so that a missing ground is detected.
    private const float Pressure = 10;

    public override void Enter()
    {
        CameraManager.SetCamera(State.InBattle.CurrentValue ? CameraType.Battle : CameraType.Game);
        Body.Velocity = Vector3.Zero;
        Remove(FloatInAir); // set by a leap from the end of a wall
        Animator.SetIsGrounded(true); // a steep fall may end here, without a landing
    }

    public override void Exit() => State.Attributes.TryRemove(SittingAttributes);

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        if (speed != 0 && moveDirection != Vector2.Zero || !IsGrounded)
            State.Attributes.TryRemove(SittingAttributes);
        Body.Velocity = Vector3.Down * Pressure;
        Body.ApplyVelocity(Clock.Delta);
    }
}
