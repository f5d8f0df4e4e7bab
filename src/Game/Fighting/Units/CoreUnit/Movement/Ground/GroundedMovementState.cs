/*
 * Moves a unit on foot at a speed that follows the input, and sets the attributes that announce a
 * wall run or a sprint. Move settles view and direction, then the speed; without movement SlideOn
 * finishes the update, otherwise a wall run and a vault are tried before the unit turns and goes.
 * LightMove only moves the body at the speed that the last full update left. _stoodAt links these
 * paths: standing resets it, and the time since then decides when RunAccelerationReady is applied.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Walks and runs.
public sealed class GroundedMovementState(
    IUnit unit,
    GroundedMovementSettings settings,
    ICameraManager cameraManager,
    IInputManager? inputManager
) : AbstractWalkingState(unit, cameraManager)
{
    /// With a smaller share of the stick's full movement the hero only walks.
    private const float LeastTiltToRunUp = 0.6f;

    private const string WebShotSkill = "WebShotSkill";
    private static readonly IReadOnlyList<UnitAttribute> AttributesToRemoveOnEnter =
    [
        ForceInBattle,
        FloatInAir,
        GlidingInAir,
        RunAccelerationReady,
    ];
    private static readonly IReadOnlyList<UnitAttribute> AttributesToRemoveOnExit = [MovingToWall, RunAccelerationReady];

    /// <summary>
    /// Null without an AccelerationSkill. No button name matches it then, so the boost stays off.
    /// </summary>
    private readonly string? _boostFamilyKey = settings.AccelerationSkill?.SkillFamily;
    private readonly LowWalls _lowWalls = new(unit, settings);
    private readonly WayRound _wayRound = new(unit);
    private Vector3 _velocity;

    /// The last time at which the unit stood.
    private double _stoodAt;
    private bool _isBoostPressed;

    /// <summary>
    /// The value is kept in Unit.Movement and outlasts this state, so Enter sets it anew.
    /// </summary>
    private float Speed
    {
        get => Unit.Movement.CachedGroundedSpeed;
        set => Unit.Movement.CachedGroundedSpeed = value;
    }

    /// <summary>
    /// An EmptySkillTarget counts as no target, so callers only need to check for null.
    /// </summary>
    private ISkillTarget? SkillTarget =>
        Unit.CombatManager.ActiveSkills?.RunningSkill?.SkillTarget is { } target and not EmptySkillTarget ? target : null;
    private bool IsNeedToLookAtTarget =>
        State.InBattle.CurrentValue && Unit.CombatManager.ActiveSkills?.RunningSkill?.TypeName == WebShotSkill && SkillTarget is not null;
    private bool IsNeedToStrafeToTarget => Has(StrafeToTarget) && SkillTarget is { HasTarget: true };

    public override void Enter()
    {
        // While the state is inactive it does not hear the button being released, so an old press
        // must not carry over.
        _isBoostPressed = false;
        Unit.Equipment?.BroomSlot.Unequip();
        Body.Forward = Body.Forward.Flat;
        _stoodAt = Clock.Now;
        State.Attributes.TryRemove(AttributesToRemoveOnEnter);
        // The state's own speed starts at walking speed at most and has to build up again, even
        // after a fast flight.
        _velocity = Body.Velocity.Flat.AtMost(Unit.Movement.WalkSpeed);
        Speed = _velocity.Length();
        // On entry the body still has the speed of its flight. With that speed it would leap over a car from far away.
        Body.Velocity = Body.Velocity.Flat.AtMost(Unit.Movement.MaxSpeed).SetYAxis(Body.Velocity.Y);
        Animator.SetIsGrounded(IsGrounded);
        Unit.ResetSkinLookDirection();
        if (Unit.IsPlayer())
        {
            State.Attributes.OnAttributesChanged += UpdateCamera;
            UpdateCamera();
        }
        inputManager?.States.OnSetState += OnButtonChangeState;
    }

    public override void Exit()
    {
        inputManager?.States.OnSetState -= OnButtonChangeState;
        // Only the player subscribes in Enter. For other units this removal does nothing.
        State.Attributes.OnAttributesChanged -= UpdateCamera;
        // This must be read before TryRemove below takes RunAccelerationReady away. A unit about
        // to sprint keeps its full speed and its directions, from which the sprint continues.
        var goesOnRunning = State.ReadyToRunAcceleration;
        StopPushing(goesOnRunning ? 1 : settings.ExitStateScaleVelocity);
        State.Attributes.TryRemove(AttributesToRemoveOnExit);
        State.RemoveMovingAttribute();
        if (!goesOnRunning)
            ForgetMovement();
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        Animator.SetIsGrounded(IsGrounded);
        Unit.ResetSkinLookDirection();
        // This has to come before UpdateSpeed, which decides from both directions whether the unit
        // moves.
        if (IsNeedToLookAtTarget || IsNeedToStrafeToTarget)
            FaceTarget(ref moveDirection, ref lookDirection);

        if (!UpdateSpeed(moveDirection, lookDirection, speed))
        {
            SlideOn();
            return;
        }
        if (TryStartWallRunning(settings.WallRunningMaxAngle, false, false, settings.WallRunningStartDelay))
        {
            _lowWalls.Remember(moveDirection.ToVector3());
            Apply(BeginWallRunningFromGround);
            return;
        }
        if (_lowWalls.TryVault(moveDirection, IsHeld))
            return;
        Remove(JustSpawned);
        State.AddMovingAttribute();
        TryActivateRunAcceleration();
        Animator.Driver.SetBool(UnitAnimatorUtility.IsRunParameterHash, Stats.RunSpeed <= Speed);
        TurnTo(lookDirection, Stats.RotateAcceleration * Clock.Delta);

        _velocity = moveDirection.ToVector3() * Speed;
        // UpdateSpeed holds the animator's speed at 0 while BlockRunAnimation is set. The 1 keeps
        // the blended direction from shrinking to zero.
        var animatorSpeed = Has(BlockRunAnimation) ? 1 : AnimatorMovementSpeed;
        var angle = float.Radians(AngleOff(lookDirection, _velocity));
        // Movement along the view gives (0, 1), to the right (1, 0) and backwards (0, -1). The
        // boost doubles the length of this direction, not the speed of the body.
        BlendMoveDirection(new(MathF.Sin(angle), MathF.Cos(angle)), MathF.Abs(animatorSpeed) * (_isBoostPressed ? 2 : 1));
        Go(_wayRound.Lead(_velocity, IsHeld && !IsAboutToRunUp));
        if (Settings.EnableClimbing)
            TryStartClimbing();
    }

    /// A hero who only walks up to a shop window does not start a wall run.
    protected override bool IsForRunning(in Hit wall) =>
        State.PureStickDirection.Length() is 0 or >= LeastTiltToRunUp && _lowWalls.IsForRunning(wall);

    /// Moves at the same speed as a full update. Otherwise the movement of enemies would be jerky.
    protected override void LightMove(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        // Speed is only read here and changes with the next full Move. Standing must still be
        // noted, or the wait for the sprint would run on.
        var stands = speed == 0 || moveDirection == Vector2.Zero;
        if (stands)
            _stoodAt = Clock.Now;
        var direction = stands ? Body.Forward : moveDirection.ToVector3();
        _velocity = direction * Speed;
        Go(_velocity);
    }

    private void UpdateCamera()
    {
        if (!State.IsCinematicPlaying)
            CameraManager.SetCamera(Unit.GetCameraType());
    }

    private void OnButtonChangeState(string buttonName, ButtonState buttonState, float duration)
    {
        if (buttonName == _boostFamilyKey)
            _isBoostPressed = buttonState is ButtonState.Hold or ButtonState.Press;
    }

    /// While aiming, the unit looks at its target and steps in the direction of the stick.
    private void FaceTarget(ref Vector2 moveDirection, ref Vector2 lookDirection)
    {
        // The height difference is dropped, so the unit turns to the target without tilting.
        // Without a target the given view stays.
        if (SkillTarget?.Target is { } target)
            lookDirection = (target.Position - Body.Position).Flat.Normalized.ToHorizontalVector2();
        moveDirection = CameraUtility.ConvertToCameraDirection(
            State.PureStickDirection,
            CameraManager.PlayerCamera?.Forward ?? Vector2.Zero
        );
    }

    /// Changes the speed. Returns whether the unit is still moving afterwards.
    private bool UpdateSpeed(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        var wantsToMove = !moveDirection.IsZero();
        // A speed of 0 stops the unit at once, while a released direction lets it fade out through
        // Accelerated.
        Speed = speed == 0 ? 0 : Accelerated(wantsToMove ? speed : 0);

        var share = ShareOfRun(Speed);
        if (Has(BlockRunAnimation))
            AnimatorMovementSpeed = 0;
        else if (share != 0 || AnimatorMovementSpeed != 0)
            AnimatorMovementSpeed = share;

        if (wantsToMove && !lookDirection.IsZero() && Speed > 0)
            return true;
        // The sign is kept, so that a unit that was stepping backwards does not flip to a forward
        // pose while it slows down.
        Rest(wantsToMove, AnimatorMovementDirection.Y < 0 ? -share : share);
        return false;
    }

    /// <summary>
    /// The factors multiply: a speed of 6 with a boost of 1.5 and half the stick gives 6 * 1.5 *
    /// 0.25 = 2.25. A stick at zero leaves the target as it is, so a unit that is moved without a
    /// stick is not slowed.
    /// </summary>
    private float Accelerated(float target)
    {
        if (_isBoostPressed)
            target *= settings.AccelerateSpeedScale;
        if (!State.PureStickDirection.IsZero())
            target *= State.PureStickDirection.LengthSquared(); // half the stick is a walk
        var rate = Speed < target ? Stats.MovementSpeedAcceleration : Stats.MovementSpeedFading;
        return float.MoveTowards(Speed, target, rate * Clock.Delta);
    }

    /// <summary>
    /// Lets the remaining speed run out in the last direction of movement, or ahead if there was
    /// hardly any. Go is needed even at speed 0, because it presses the body to the ground and
    /// applies gravity beyond an edge.
    /// </summary>
    private void SlideOn()
    {
        _stoodAt = Clock.Now;
        var direction = _velocity.LengthSquared() > 0.001f ? _velocity.Flat.Normalized : Body.Forward.Flat;
        _velocity = direction * Speed;
        Go(_velocity);
    }

    private void TryActivateRunAcceleration()
    {
        // A unit that a wall holds does not count as running.
        if (Headway == 0)
            _stoodAt = Clock.Now;
        // With a time of 0 the condition holds from the first moving update; a negative time turns
        // the sprint off.
        if (settings.TimeUntilAccelerate >= 0 && !Has(BlockRun) && Clock.Now - _stoodAt >= settings.TimeUntilAccelerate)
            Apply(RunAccelerationReady);
    }
}
