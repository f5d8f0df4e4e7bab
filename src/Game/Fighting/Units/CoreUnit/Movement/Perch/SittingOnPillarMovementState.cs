/*
 * Holds a hero on a narrow perch and decides in each Move whether he turns, steps off or walks.
 * Enter looks once for a handle under the body, whose right axis becomes the beam direction that
 * later stick angles are measured against. Move turns the body first. Only over a handle that is
 * not fixed does it try to step off, and otherwise to walk. Stepping off is a coroutine, and while
 * _isGetOffStarted is set, Move leaves the walking to it. Exit stops that coroutine and clears the
 * speed.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Perching on a pole or a beam: the hero turns with the camera, walks along the beam and steps off to the side.
public sealed class SittingOnPillarMovementState : AbstractWalkingState
{
    private const float StepOffSeconds = 0.1f;

    /// Metres a second that press the body on to the beam.
    private const float Pressure = -10;

    private readonly SittingOnPillarStateSettings _settings;
    private readonly Transform? _cameraTransform;
    private readonly CoroutineContainer _stepOff = new();
    /// <summary>
    /// The clock time until which a turn animation runs. TurnBody starts no new turn before it has
    /// passed.
    /// </summary>
    private double _rotationStopTime;
    private bool _isWebHandleFixed;
    private bool _hasWebHandle;
    private bool _isGetOffStarted;
    private Vector2 _beam;
    private float _speed;

    public SittingOnPillarMovementState(IUnit unit, ICameraManager cameraManager, SittingOnPillarStateSettings settings)
        : base(unit, cameraManager)
    {
        _settings = settings;
        _cameraTransform = cameraManager.MainCamera?.Transform;
    }

    private Vector3 Input => Unit.Input.ReactiveDirection.Value;
    private float TurnStep => Stats.RotateAcceleration * Clock.Delta;

    public override void Enter()
    {
        CameraManager.SetCamera(State.InBattle.CurrentValue ? CameraType.Battle : CameraType.Game);
        Body.Velocity = Vector3.Zero;
        Animator.SetTrigger(_settings.IdleAnimation);
        Animator.Driver.SetBool(UnitAnimatorUtility.IsOnPillarParameterHash, true);
        _isGetOffStarted = false;
        FindHandle();
    }

    public override void Exit()
    {
        // Must stop here, or a step-off in progress would go on moving the body after the state
        // has been left.
        _stepOff.Stop();
        Animator.Driver.SetBool(UnitAnimatorUtility.IsOnPillarParameterHash, false);
        State.Attributes.TryRemove(SittingAttributes);
        UpdateSpeed(Vector3.Zero, 0);
        _isGetOffStarted = false;
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        TurnBody();
        if (!_hasWebHandle || _isWebHandleFixed || _isGetOffStarted)
            return;
        TryGetOff();
        if (!_isGetOffStarted)
            MoveOnSurface(speed);
    }

    private void FindHandle()
    {
        var down = new Ray(Body.ColliderCenter, -Body.Transform.Up);
        _hasWebHandle = Unit.Detector.HasSphereHit(
            down,
            Body.CharacterController.Radius,
            Body.Height + Body.Radius,
            _settings.WebHandleLayerMask,
            out var hit
        );
        // _isWebHandleFixed and _beam keep their old values here. Move tests _hasWebHandle first
        // and so does not use them.
        if (!_hasWebHandle)
            return;
        // The handle defines whether there is room to walk. Without a handle there is none.
        _isWebHandleFixed = hit.Collider!.Find<IWebHandle>() is not { IsFixed: false };
        _beam = hit.Collider.Transform.Right.FromAbove;
    }

    private void TurnBody()
    {
        // While the hero walks, TurnTo sets his direction, and the animation's root rotation must
        // not overwrite it.
        if (_speed > 0)
            return;
        if (Animator.SkinTransform is { } skin)
            skin.LocalRotation = Quaternion.Identity;
        // Stands before the time check, so that the body follows the animation while a turn is
        // running.
        Body.Transform.LocalRotation = Animator.Driver.RootRotation;
        if (Clock.Now <= _rotationStopTime)
            return;
        if (!_settings.BlockMovement)
        {
            State.Attributes.TryRemove(SittingAttributes);
            return;
        }
        if (Has(BlockAirControls))
            return;

        var camera = (_cameraTransform?.Forward ?? Body.Forward).Flat;
        var body = Body.Forward.Flat;
        if (Vector3.Angle(camera, body) < _settings.RotationAnimationAngle)
            return;
        _rotationStopTime = Clock.Now + _settings.RotationAnimationDuration;
        // With the body facing +Z and the camera +X, the term is 0 * 0 - 1 * 1 = -1, which gives
        // 1. A camera exactly behind gives 0 and therefore -1.
        Animator.Driver.SetFloat(
            UnitAnimatorUtility.RotateDirectionIsRightParameterHash,
            camera.Z * body.X - camera.X * body.Z >= 0 ? -1 : 1
        );
        Animator.Driver.SetTrigger(UnitAnimatorUtility.RotationStartTriggerHash);
    }

    private void TryGetOff()
    {
        var input = Input;
        var angle = Vector2.Angle(input.FromAbove, _beam);
        // With a minimum angle of 45, a stick at 45 to 135 degrees to the beam may step off. At 30
        // or 150 degrees it only walks.
        if (input.IsZero() || angle < _settings.ZipEdgeJumpOffMinAngle || angle > 180 - _settings.ZipEdgeJumpOffMinAngle)
            return;

        // Starts one body height above the position and slopes outwards. With a height of 1.8 and
        // a radius of 0.4, a hit nearer than about 1.84 is rejected below.
        var outAndDown = new Ray(Body.Position + Vector3.Up * Body.Height, input.SetYAxis(-1));
        var isThere = Unit.Detector.HasSphereHit(
            outAndDown,
            _settings.SphereCastRadius,
            _settings.ZipEdgeJumpOffDistance + Body.Height,
            Settings.WalkableLayer,
            out var ground
        );
        // Ground that is nearer than that is the beam itself.
        if (isThere && ground.Distance >= MathF.Sqrt(Body.Height.Sqr() + Body.Radius.Sqr()))
            _stepOff.Start(MoveToGround());
    }

    /// Runs off the beam, which ends the perching.
    private Routine MoveToGround()
    {
        _isGetOffStarted = true;
        // Speed and direction are taken once, so moving the stick during the step-off does not
        // change its course.
        var speed = Unit.Movement.MaxSpeed;
        var direction = Input;
        for (var time = 0f; Unit.IsExist; )
        {
            time += Clock.Delta;
            UpdateSpeed(direction, speed);
            TurnTo(direction.FromAbove, TurnStep);
            WalkOn(direction.FromAbove, speed);
            // Tested after the step, so even one long frame moves the hero. With frames of 0.04
            // seconds the times are 0.04, 0.08 and 0.12, which makes three steps.
            if (time >= StepOffSeconds)
                break;
            yield return Wait.Frame;
        }
        if (!Unit.IsExist)
            yield break;
        // Drops the downward press that WalkOn put into the velocity, so that the hero does not
        // leave the beam with it.
        Body.Velocity = Body.HorizontalVelocity;
        State.Attributes.TryRemove(SittingAttributes);
    }

    private void MoveOnSurface(float speed)
    {
        Unit.ResetSkinLookDirection();
        var input = Input;
        var angle = Vector2.Angle(input.FromAbove, _beam);
        // Only the part of the stick along the beam counts: at 60 degrees the hero gets half the
        // speed. At 120 degrees it is also half, but the direction is reversed below.
        var reached = UpdateSpeed(input, MathF.Abs(MathF.Cos(float.Radians(angle))) * speed);
        if (reached == 0)
        {
            SetVelocity(Vector3.Zero);
            return;
        }
        var direction = angle > 90 ? -_beam : _beam;
        if (!HasBeamAhead(direction))
            return;
        Remove(JustSpawned);
        State.AddMovingAttribute();
        TurnTo(direction, TurnStep);
        WalkOn(direction, reached);
    }

    private bool HasBeamAhead(Vector2 direction)
    {
        // For a level beam the ray falls two metres for each metre ahead, so it looks just in
        // front of the feet.
        var ahead = new Ray(Body.Position + Vector3.Up * Body.Height, direction.ToVector3().SetYAxis(-2));
        if (Unit.Detector.HasSphereHit(ahead, _settings.SphereCastRadius, Body.Radius + 2 * Body.Height, _settings.WebHandleLayerMask))
            return true;
        SetVelocity(Vector3.Zero);
        // Clears _speed as well as the velocity, because TurnBody does nothing while _speed is
        // above 0.
        UpdateSpeed(Input, 0);
        return false;
    }

    private void WalkOn(Vector2 direction, float speed)
    {
        // The press replaces the vertical part after the scaling, so it stays the same at every
        // walking speed.
        var velocity = (direction.ToVector3() * speed).SetYAxis(Pressure);
        AnimateSideways(direction, velocity, MathF.Abs(AnimatorMovementSpeed));
        SetVelocity(velocity);
    }

    /// Sets the speed at once, without acceleration.
    private float UpdateSpeed(Vector3 direction, float speed)
    {
        var wantsToMove = !direction.IsZero();
        _speed = wantsToMove ? speed : 0;
        var share = ShareOfRun(_speed);
        if (share != 0 || AnimatorMovementSpeed != 0)
            AnimatorMovementSpeed = share;
        // Also reached with the stick held, for example at the end of the beam, so Rest is told
        // whether there is input.
        if (_speed == 0)
            Rest(wantsToMove, share);
        return _speed;
    }
}
