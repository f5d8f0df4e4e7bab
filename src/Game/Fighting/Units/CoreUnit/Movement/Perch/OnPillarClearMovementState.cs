namespace Korrin.Units.CoreUnit;

/// Makes heroes who do not perch get up at once.
public sealed class OnPillarClearMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() => State.Attributes.TryRemove(UnitAttributesUtility.SittingAttributes);

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
