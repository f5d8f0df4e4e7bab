namespace Korrin.Units.CoreUnit;

/// Does nothing while a skill or a reaction controls the body.
public sealed class EmptyMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() { }

    public override void Exit() => Remove(UnitAttributesUtility.Crouch);

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
