namespace Korrin.Units.CoreUnit;

/// Waits until a new unit has searched for the ground for the first time.
public sealed class InitializingMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() { }

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
