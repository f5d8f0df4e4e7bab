/*
 * OnFixedUpdate adds gravity to the velocity that the unit brought along, and Move applies the
 * result without reading the input. The animator's falling flag is on from Enter to Exit.
 */
namespace Korrin.Units.CoreUnit;

/// Starts a fall with the unit's present speed. The unit lands on its feet.
public sealed class StartFallMovementState(IUnit unit, ICameraManager cameraManager, bool ignoreDisabledGravity)
    : AbstractMovementState(unit, cameraManager)
{
    public override void Enter()
    {
        // Without this flag, gravity that was switched off before stays off, for instance after
        // climbing.
        if (ignoreDisabledGravity)
            Body.Gravity = true;
        State.RemoveMovingAttribute();
        AnimatorMovementSpeed = 0;
        Animator.Driver.SetBool(UnitAnimatorUtility.FallingParameterHash, true);
    }

    public override void Exit()
    {
        Unit.RestoreLayer();
        Animator.Driver.SetBool(UnitAnimatorUtility.FallingParameterHash, false);
    }

    public override void OnFixedUpdate() => Body.ApplyGravity(Clock.FixedDelta);

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed) => Body.ApplyVelocity(Clock.Delta);
}
