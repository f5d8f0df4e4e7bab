namespace Korrin.Units.CoreUnit;

/// Stays where it is, in the air too.
public sealed class NonGravityMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() { }
    public override void Exit() { }
    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
