namespace Korrin.Units.CoreUnit;

/// Waits: the unit is there but has not looked for the ground yet.
public sealed class InitializingMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() { }

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
