/*
 * Move drives the body down at a fixed speed until IsGrounded holds, then removes the
 * Initialization attribute. Exit clears the drop speed, which would otherwise carry over.
 */
namespace Korrin.Units.CoreUnit;

/// Places a new unit on the ground at once.
public sealed class LandingOnInitializationMovementState(IUnit unit, ICameraManager cameraManager)
    : AbstractMovementState(unit, cameraManager)
{
    private const float DropSpeed = 50;

    public override void Enter() { }

    public override void Exit() => Body.Velocity = Vector3.Zero;

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        if (IsGrounded)
        {
            Remove(UnitAttributesUtility.Initialization);
            return;
        }
        // Set anew in each call, so the drop does not accelerate.
        Body.Velocity = Vector3.Down * DropSpeed;
        Body.ApplyVelocity(Clock.Delta);
    }
}
