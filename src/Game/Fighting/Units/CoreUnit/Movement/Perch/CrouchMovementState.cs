/*
 * Walks a crouched unit whose speed rises and fades gradually. Move first lets UpdateSpeed bring
 * the stored speed closer to its target. The result decides whether the unit follows the input or
 * glides on straight ahead. The speed is kept in Unit.Movement, and neither Enter nor Exit resets
 * it here.
 */
namespace Korrin.Units.CoreUnit;

/// Crouched movement.
public sealed class CrouchMovementState(IUnit unit, ICameraManager cameraManager) : AbstractWalkingState(unit, cameraManager)
{
    private float Speed
    {
        get => Unit.Movement.CachedGroundedSpeed;
        set => Unit.Movement.CachedGroundedSpeed = value;
    }

    public override void Enter() => Animator.Driver.SetBool(UnitAnimatorUtility.IsOnPillarParameterHash, true);

    public override void Exit()
    {
        Animator.Driver.SetBool(UnitAnimatorUtility.IsOnPillarParameterHash, false);
        StopPushing(1);
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        Unit.ResetSkinLookDirection();
        if (!UpdateSpeed(moveDirection, lookDirection, speed))
        {
            Go(Body.Forward * (Speed * Stats.CrouchSpeed));
            return;
        }
        State.AddMovingAttribute();
        TurnTo(lookDirection, Stats.RotateAcceleration * Clock.Delta);
        var velocity = moveDirection.ToVector3() * (Speed * Stats.CrouchSpeed);
        AnimateSideways(lookDirection, velocity, AnimatorMovementSpeed * Stats.CrouchSpeed);
        Go(velocity);
    }

    /// Changes the speed. Returns whether the unit is still moving afterwards.
    private bool UpdateSpeed(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        var wantsToMove = !moveDirection.IsZero();
        var target = wantsToMove ? speed : 0;
        var rate = Speed < target ? Stats.MovementSpeedAcceleration : Stats.MovementSpeedFading;
        // A requested speed of 0 stops the unit at once. If only the stick is released, the target
        // is 0 but the speed fades at MovementSpeedFading.
        Speed = speed == 0 ? 0 : float.MoveTowards(Speed, target, rate * Clock.Delta);

        var share = ShareOfRun(Speed);
        // Writes the final 0 once after a stop, then leaves the animator value alone.
        if (share != 0 || AnimatorMovementSpeed != 0)
            AnimatorMovementSpeed = share;
        // Input without a look direction also counts as not moving, so Move then glides along
        // Body.Forward.
        if (wantsToMove && !lookDirection.IsZero() && Speed > 0)
            return true;
        Rest(wantsToMove, share);
        return false;
    }
}
