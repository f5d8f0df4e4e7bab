namespace Korrin.Units.CoreUnit;

/// Gets heroes up at once who do not perch.
public sealed class OnPillarClearMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() => State.Attributes.TryRemove(UnitAttributesUtility.SittingAttributes);

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
