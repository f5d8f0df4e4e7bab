/*
 * Enter clears the landing attribute, the velocity and the animator's movement speed once, and the
 * empty Move applies no velocity afterwards, whatever input arrives.
 */
namespace Korrin.Units.CoreUnit;

/// Stands still during a cutscene.
public sealed class CinematicMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter()
    {
        Remove(UnitAttributesUtility.Landing);
        Body.Velocity = Vector3.Zero;
        AnimatorMovementSpeed = 0;
    }

    public override void Exit() { }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
