namespace Korrin.Units.CoreUnit;

/// Flies in the body's direction, and turns the body in the wanted direction.
public abstract class AbstractFlightState : AbstractMovementState
{
    /// The sideways part of the direction below which the flight goes straight ahead.
    private const float StraightWithin = 0.04f;

    /// Two directions count as equal if their squared distance is smaller than this.
    private const float SameDirection = 0.001f;

    /// Degrees from horizontal at which the camera's pitch has its full effect.
    private const float Steepest = 40;

    /// The factor by which the body's pitch exceeds the camera's.
    private const float LookGain = 1.5f;

    /// Metres above the ground below which a jump doesn't follow the camera as a flight does, unless the player presses the button for wings.
    private const float HopHeight = 7;

    private readonly IRotationInput _rotationInput;
    private readonly Transform? _cameraTransform;
    private float _horizontalMovementDuration;
    private bool _isFlightChosen;
    private Vector3? _saveVelocity;

    protected AbstractFlightState(IUnit unit, FlightMovementSettings settings, ICameraManager cameraManager, IRotationInput rotationInput)
        : base(unit, cameraManager)
    {
        FlightSettings = settings;
        _rotationInput = rotationInput;
        _cameraTransform = cameraManager.MainCamera?.Transform;
    }

    protected FlightMovementSettings FlightSettings { get; }

    /// Shorter stick movements count as a resting stick.
    protected abstract float DeadZone { get; }

    private bool IsHop => !_isFlightChosen && IsLow(Unit);

    /// Whether a unit is no higher than a jump goes.
    public static bool IsLow(IUnit unit) =>
        unit.Detector.HasRayHit(new(unit.Body.ColliderCenter, Vector3.Down), HopHeight, unit.Movement.Settings.WalkableLayer, out _);

    protected void TakeOff()
    {
        _isFlightChosen = Has(UnitAttributesUtility.GlidingInAir) || Has(UnitAttributesUtility.FlightBoost);
        var speed =
            Body.HorizontalVelocity.Length() < FlightSettings.MinimalHorizontalSpeedOnStart
                ? FlightSettings.MinimalHorizontalSpeedOnStart
                : Body.Velocity.Length();
        Body.Velocity = Body.Forward * speed;
        Animator.SetIsGrounded(false);
        CameraManager.SetCamera(CameraType.Gliding);
        Unit.Events.Subscribe<PlayerDisableSignal>(OnPlayerDisableSignal);
    }

    protected void EndFlight()
    {
        AnimatorMovementSpeed = 1;
        Body.Velocity = Body.HorizontalVelocity;
        Remove(UnitAttributesUtility.Landing);
        Unit.Events.Unsubscribe<PlayerDisableSignal>(OnPlayerDisableSignal);
    }

    protected void Tell(IReadOnlyList<AnimatorEventId> tags)
    {
        foreach (var tag in tags)
            Animator.AnimatorEvent(tag!);
    }

    /// Flies one step. Returns the side to which the unit turns: -1, 0 or 1.
    protected float Fly()
    {
        var angle = Vector3.Angle(Vector3.Up, Body.Forward);
        _horizontalMovementDuration = FlightSettings.IsUnitHorizontal(angle) ? _horizontalMovementDuration + Clock.Delta : 0;
        if (_saveVelocity is { } saved)
        {
            Body.Velocity = saved;
            _saveVelocity = null;
            CameraManager.SetCamera(CameraType.Gliding);
        }

        var (velocity, direction) = FlightSettings.GetSpeedAndDirection(Body, GetTargetDirection(), angle, _horizontalMovementDuration);
        var side = TurnToLookDirection(direction);
        Body.Velocity = velocity;
        Body.ApplyVelocity(Clock.Delta);
        Body.Move(Vector3.Down * (FlightSettings.GetDownForce(angle) * Clock.Delta));
        return side;
    }

    protected void LandWhenOnGround()
    {
        if (IsGrounded)
            Apply(UnitAttributesUtility.Landing);
        else
            Remove(UnitAttributesUtility.Landing);
    }

    private Vector3 GetTargetDirection()
    {
        var stick = State.PureStickDirection;
        if (stick.Length() <= DeadZone)
            return _rotationInput.IsScreenTouched.CurrentValue && _cameraTransform is not null
                ? _cameraTransform.Forward
                : Body.Forward.Flat;

        var wantsAhead = stick.Y > 0 && !IsHop;
        if (wantsAhead && FlightSettings.LevelLook is { } level && _cameraTransform is { } camera)
        {
            var pitch = Math.Clamp(float.Degrees(MathF.Asin(Math.Clamp(camera.Forward.Y, -1, 1))) + level, -Steepest, Steepest) * LookGain;
            var heading = CameraUtility
                .ConvertToCameraDirection(stick, CameraManager.PlayerCamera?.Forward ?? Body.Forward.FromAbove)
                .ToVector3()
                .Normalized;
            var (sin, cos) = MathF.SinCos(float.Radians(pitch));
            return heading * cos + Vector3.Up * sin;
        }

        var down = FlightSettings.AngleOfAttackByInput.At(stick.Y);
        var ahead = new Vector2(FlightSettings.XAxisProgress.At(stick.X), MathF.Abs(down));
        var direction = CameraUtility.ConvertToCameraDirection(ahead, CameraManager.PlayerCamera?.Forward ?? Body.Forward.FromAbove);
        return direction.ToVector3().SetYAxis(FlightSettings.InvertPullControl ? down : -down);
    }

    private float TurnToLookDirection(Vector3 direction)
    {
        var body = Body.Transform;
        if (Vector3.DistanceSquared(Body.Forward, direction) > SameDirection)
            body.Rotation = Quaternion.TurnTowards(body.Rotation, Quaternion.Look(direction), FlightSettings.TurnSpeed * Clock.Delta);

        var sideways = Vector3.Dot(direction, body.Right);
        var side = MathF.Abs(sideways) <= StraightWithin ? 0 : MathF.Sign(sideways);
        var angles = body.LocalAngles;
        var rolled = Quaternion.Angles(angles.X, angles.Y, -FlightSettings.TargetRoll * side);
        body.LocalRotation = Quaternion.TurnTowards(body.LocalRotation, rolled, FlightSettings.RollSpeed * Clock.Delta);
        return side;
    }

    /// Stores the velocity while a scene moves the player to another place, so that the flight continues at the same speed.
    private void OnPlayerDisableSignal(PlayerDisableSignal signal) => _saveVelocity = Body.Velocity;
}
