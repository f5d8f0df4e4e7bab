/*
 * The overrides are empty, so this state itself changes no velocity, attribute or animator value.
 */
namespace Korrin.Units.CoreUnit;

/// Between two ways of climbing.
public sealed class ClimbTransitionsMovementState(IUnit unit, ICameraManager cameraManager) : AbstractMovementState(unit, cameraManager)
{
    public override void Enter() { }
    public override void Exit() { }
    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) { }
}
