using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Stays low after a landing, until the player wants to go on.
public sealed class SittingCrouchMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    /// Metres a second downwards: whoever has lost the ground is to know it.
    private const float Pressure = 10;

    public override void Enter()
    {
        CameraManager.SetCamera(State.InBattle.CurrentValue ? CameraType.Battle : CameraType.Game);
        Body.Velocity = Vector3.Zero;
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
