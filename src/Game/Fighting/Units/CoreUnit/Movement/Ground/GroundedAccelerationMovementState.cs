/*
 * Accelerates a running unit to a top speed above its run speed and steers it only by turning the
 * body, because the velocity follows Body.Forward. Enter derives the top speed and the sprint
 * accelerations once, so a later change of SpeedScale counts only from the next entry. Move
 * updates the speed first, moves the body, and then tries a wall run, a vault and a climb; if one
 * of them starts, the turn and the sideways animation are skipped.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// A sprint in the body's direction. The faster the unit, the wider its turns.
public sealed class GroundedAccelerationMovementState(
    IUnit unit,
    GroundedMovementSettings movementSettings,
    GroundedAccelerationMovementSettings acceleratedMovementSettings,
    ICameraManager cameraManager
) : AbstractWalkingState(unit, cameraManager)
{
    private static readonly IReadOnlyList<UnitAttribute> AttributesToRemoveOnExit = [MovingToWall, Moving];

    private readonly LowWalls _lowWalls = new(unit, movementSettings);
    private readonly WayRound _wayRound = new(unit);
    private float _currentSpeed;
    private float _speedAtEntry;
    private float _topSpeed;
    private float _moveAcceleration;
    private float _fastMoveAcceleration;
    private float _stopAcceleration;
    private Vector3 _currentVelocity;

    private float RunSpeed => Unit.Movement.MaxSpeed;

    /// The present speed as a share between run speed and greatest speed.
    private float ShareOfSprint => float.Share(RunSpeed, _topSpeed, _currentSpeed);

    public override void Enter()
    {
        // UpdateCamera then follows each change of attributes, such as the start of a battle. The
        // call at the end of Enter sets the camera for the present state, and Exit must
        // unsubscribe.
        State.Attributes.OnAttributesChanged += UpdateCamera;
        Animator.SetIsGrounded(IsGrounded);
        Unit.ResetSkinLookDirection();

        var settings = acceleratedMovementSettings;
        _topSpeed = settings.MaxSpeed * Unit.Movement.SpeedScale;
        _currentVelocity = Body.Velocity.Flat.AtMost(_topSpeed);
        _currentSpeed = _speedAtEntry = _currentVelocity.Length();
        // With a top speed of 12, a run speed of 6 and the default times, this is 6 / 3 = 2 metres
        // a second squared; the fast acceleration is 6 / 1 = 6 and the braking 12 / 2 = 6.
        _moveAcceleration = (_topSpeed - RunSpeed) / settings.AccelerationTime;
        _fastMoveAcceleration = (_topSpeed - RunSpeed) / settings.FastAccelerationTime;
        _stopAcceleration = _topSpeed / settings.DeccelerationTime;
        UpdateCamera();
    }

    public override void Exit()
    {
        State.Attributes.OnAttributesChanged -= UpdateCamera;
        StopPushing(1);
        Unit.ResetSkinLookDirection();
        State.Attributes.TryRemove(AttributesToRemoveOnExit);
        ForgetMovement();
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        Animator.SetIsGrounded(IsGrounded);
        Unit.ResetSkinLookDirection();
        UpdateCurrentSpeed(moveDirection, lookDirection);

        var animatorSpeed = AnimatorMovementSpeed;
        // Below 1 the animator's speed also slows the body, so that it does not outrun its legs: a
        // speed of 4 at 0.5 moves it at 2. Above 1 it affects the animation only.
        _currentVelocity = Body.Forward * (_currentSpeed * MathF.Min(animatorSpeed, 1));
        // IsHeld still has the result of the previous Go here, while the check below sees the new
        // one. Headway needs about 0.2 seconds to fall from 1 to 0, so a short bump does not end
        // the sprint.
        Go(_wayRound.Lead(_currentVelocity, IsHeld && !IsAboutToRunUp));
        // A wall ends the sprint.
        if (Headway == 0)
            _currentSpeed = MathF.Min(_currentSpeed, RunSpeed);
        if (TryStartWallRunning(movementSettings.WallRunningMaxAngle, false, false, movementSettings.WallRunningStartDelay))
        {
            _lowWalls.Remember(moveDirection.ToVector3());
            Apply(BeginWallRunningFromGround);
            return;
        }
        if (_lowWalls.TryVault(moveDirection, IsHeld) || TryStartClimbing())
            return;

        // A standing unit takes its own forward direction as its view, which makes the sideways
        // angle 0.
        if (moveDirection == Vector2.Zero || _currentSpeed == 0)
            lookDirection = Body.Forward.ToHorizontalVector2();
        else
        {
            State.AddMovingAttribute();
            Animator.Driver.SetBool(UnitAnimatorUtility.IsRunParameterHash, Stats.RunSpeed <= _currentSpeed);
            TurnTo(lookDirection, GetTurnSpeed() * Clock.Delta);
        }
        AnimateSideways(lookDirection, _currentVelocity, animatorSpeed);
    }

    protected override bool IsForRunning(in Hit wall) => _lowWalls.IsForRunning(wall);

    private void UpdateCamera() =>
        CameraManager.SetCamera(State.InBattle.CurrentValue ? CameraType.Battle : CameraType.GroundedAccelerated);

    private void UpdateCurrentSpeed(Vector2 moveDirection, Vector2 lookDirection)
    {
        var wantsToMove = !moveDirection.IsZero();
        var target = wantsToMove ? _topSpeed : 0;
        _currentSpeed = float.MoveTowards(_currentSpeed, target, GetAcceleration(target) * Clock.Delta);

        // Up to the run speed the value goes from 0 to 1, above it from 1 to 2. With a run speed
        // of 6 and a top speed of 12, a speed of 3 gives 0.5 and a speed of 9 gives 1.5.
        var animatorTarget = _currentSpeed > RunSpeed ? 1 + ShareOfSprint : ShareOfRun(_currentSpeed);
        if (animatorTarget > 0 || AnimatorMovementSpeed > 0)
            AnimatorMovementSpeed = float.MoveTowards(
                AnimatorMovementSpeed,
                animatorTarget,
                acceleratedMovementSettings.AnimationBlendSpeed * Clock.Delta
            );

        if (wantsToMove && !lookDirection.IsZero() && _currentSpeed > 0)
            return;
        if (wantsToMove || !AnimatorMovementDirection.IsZero())
            AnimatorMovementDirection = new(0, animatorTarget);
        State.RemoveMovingAttribute();
    }

    private float GetAcceleration(float target)
    {
        // Braking is checked first, so it applies at any speed. Below the run speed the unit then
        // gains speed as in a normal run.
        if (target < _currentSpeed)
            return _stopAcceleration;
        if (_currentSpeed < RunSpeed)
            return Stats.MovementSpeedAcceleration;
        // A unit that entered at 10 and was cut to 6 by a wall regains speed quickly until 10,
        // then slowly.
        return _currentSpeed < _speedAtEntry ? _fastMoveAcceleration : _moveAcceleration;
    }

    private float GetTurnSpeed()
    {
        // With the default settings the slowdown is 0 at run speed, which leaves the full turn
        // rate, and 1 at top speed, which halves it.
        var slowdown =
            acceleratedMovementSettings.AngularSpeedSlowdown * acceleratedMovementSettings.AngularSpeedSlowdownCurve.At(ShareOfSprint);
        return Stats.RotateAcceleration / (slowdown + 1);
    }
}
