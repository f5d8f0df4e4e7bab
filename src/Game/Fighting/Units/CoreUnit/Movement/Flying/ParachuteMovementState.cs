/*
 * Steers a slow descent: the camera and stick set the heading, and stick and button choose between
 * three vertical speeds. Enter subscribes to button events, which only set _isLift, and Move reads
 * that flag on its next call. Move first turns and rolls the body, then builds the wanted velocity
 * from the new Body.Forward, so that order matters. Exit takes back the subscription, the
 * attribute and the canopy, so each Enter needs its Exit.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit;

/// Sinks slowly under a canopy.
public sealed class ParachuteMovementState : AbstractMovementState
{
    private const float WallRunningMaxAngle = 90;

    /// The sideways part of the direction below which the flight goes straight ahead.
    private const float StraightWithin = 0.1f;

    /// Two directions count as equal if their squared distance is smaller than this.
    private const float SameDirection = 0.001f;

    private static readonly NameId FloatTrigger = "Float";

    private readonly ParachuteMovementSettings _settings;
    private readonly IInputManager _inputManager;
    private readonly Transform? _cameraTransform;
    private IWingsSuit? _wings;
    private bool _isLift;

    public ParachuteMovementState(IUnit unit, ParachuteMovementSettings settings, ICameraManager cameraManager, IInputManager inputs)
        : base(unit, cameraManager)
    {
        _settings = settings;
        _inputManager = inputs;
        _cameraTransform = cameraManager.MainCamera?.Transform;
    }

    public override void Enter()
    {
        _wings = Animator.Visuals.Wings;
        Apply(GlidingInAir);
        Animator.SetIsGrounded(false);
        // The current button state is not read here, so a button that is already held counts only
        // from its next event.
        _isLift = false;
        _inputManager.States.OnSetState += SetPullState;
        CameraManager.SetCamera(CameraType.Gliding);
        Animator.Driver.SetTrigger(FloatTrigger);
        ShowGlider(true);
    }

    public override void Exit()
    {
        CameraManager.SetCamera(CameraType.Game);
        Body.Forward = Body.Forward.Flat;
        Remove(GlidingInAir);
        _inputManager.States.OnSetState -= SetPullState;
        ShowGlider(false);
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        var stick = State.StickDirection.ToVector3();
        var camera = _cameraTransform?.Forward ?? Body.Forward;
        // The camera's pitch counts too: with a full stick ahead and the camera 60 degrees down,
        // the product is only 0.5.
        var isForward = Vector3.Dot(stick, camera) > _settings.DotToMoveForward;
        TurnTo((isForward && !stick.IsZero() ? stick : camera).Flat.Normalized);

        // The button lifts only while the stick counts as ahead; otherwise the fast fall wins.
        var vertical =
            !isForward ? -_settings.FallFastSpeed
            : _isLift ? _settings.LiftSpeed
            : -_settings.FallSpeed;
        var ahead = stick.IsZero()
            ? Body.Forward.Flat * _settings.MinForwardSpeed
            : Body.Forward * (isForward ? _settings.DefaultForwardSpeed : _settings.DefaultBackwardSpeed);
        // Limits the change of the whole vector: with the default values, going from sinking at 4
        // to rising at 3 takes 0.7 seconds at an unchanged forward speed.
        Body.Velocity = Vector3.MoveTowards(Body.Velocity, Vector3.Up * vertical + ahead, _settings.VelocityChangeSpeed * Clock.Delta);
        AnimatorMovementSpeed = Body.Velocity.LengthSquared();
        Body.ApplyVelocity(Clock.Delta);
        _wings?.SetTilt(Body.Velocity);
        TryStartWallRunning(WallRunningMaxAngle, true, true, 0);
    }

    private void SetPullState(string action, ButtonState state, float duration)
    {
        if (action == _settings.LiftForceSkillModel?.SkillFamily)
            _isLift = state is ButtonState.Press or ButtonState.Hold;
    }

    private void TurnTo(Vector3 heading)
    {
        var body = Body.Transform;
        // A camera that looks straight down leaves no flat heading, and then the body keeps its
        // rotation.
        if (Vector3.DistanceSquared(Body.Forward, heading) > SameDirection && heading.HasLength)
            body.Rotation = Quaternion.TurnTowards(body.Rotation, Quaternion.Look(heading), _settings.TurnSpeed * Clock.Delta);

        // Measured after the turn, so the roll levels out once the heading is within about 6
        // degrees. The angles are also read afterwards, to keep the new yaw.
        var sideways = Vector3.Dot(heading, body.Right);
        var side = MathF.Abs(sideways) <= StraightWithin ? 0 : MathF.Sign(sideways);
        var angles = body.LocalAngles;
        body.LocalRotation = Quaternion.TurnTowards(
            body.LocalRotation,
            Quaternion.Angles(angles.X, angles.Y, -_settings.TargetRoll * side),
            _settings.RollSpeed * Clock.Delta
        );
    }

    private void ShowGlider(bool isGliding)
    {
        Animator.Visuals.SetElementEnabled(AvatarMeshElement.Glider, isGliding);
        Animator.Visuals.SetElementEnabled(AvatarMeshElement.Shield, !isGliding);
        if (_settings.Canopy is not { } canopy)
            return;
        if (isGliding)
            Unit.Equipment?.Equip(canopy);
        else
            Unit.Equipment?.Remove(canopy);
    }
}
