/*
 * Steers a flying mount by moving one three-dimensional velocity towards a target built from the
 * stick, the camera's pitch, the height buttons and HeightControl. OnUpdate reads the boost first,
 * because the speed helpers depend on it, then moves and writes the result to State, and finally
 * turns, tilts and animates the mount. Enter takes over the velocity of the state before, and Exit
 * removes the attribute and levels the model again.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units;

/// Flies in the direction of the stick. The buttons or the camera's pitch change the height.
public sealed class MountFlyingMovementState(
    MountController mount,
    FlyingMountMovementConfig config,
    IInputManager inputs,
    ICameraManager cameraManager
) : AbstractGroundMountMovementState(mount, config, inputs)
{
    private const string MoveUpAction = "MountUp";
    private const string MoveDownAction = "MountDown";

    /// Metres a second ahead that are added while the button for sinking is held.
    private const float DownForwardSpeed = 0.1f;

    /// Degrees between the direction of the mount and the wanted one from which the mount leans fully.
    private const float FullLeanAt = 45;

    private static readonly NameId HorizontalTilt = "HorizontalTilt";

    private readonly Transform _model = mount.Transform.FindChild(MountController.ModelName)!;
    private Vector3 _velocity;
    private float _tilt;
    private float _boost;

    private float HorizontalSpeed => State.Speed * config.FlySpeed * _boost;

    public override void Enter()
    {
        Rider?.State.Attributes.TryApply(MountedFlying);
        _velocity = State.HorizontalVelocity + Vector3.Up * State.VerticalVelocity;
        State.IsGrounded = false;
    }

    public override void Exit()
    {
        Rider?.State.Attributes.TryRemove(MountedFlying);
        Animator?.Set(HorizontalTilt, 0f);
        // The same state object is entered again at the next take-off, which must not begin with
        // the old tilt.
        _tilt = 0;
        _model.LocalRotation = Quaternion.Identity;
    }

    public override void OnUpdate()
    {
        _boost = Boost;
        var target = GetTargetVelocity();
        // Only the lengths are compared, so a change of direction at equal speed uses
        // MovementFading.
        _velocity = Vector3.MoveTowards(
            _velocity,
            target,
            (target.Length() > _velocity.Length() ? config.MovementAcceleration : config.MovementFading) * Clock.Delta
        );
        _velocity = Move(_velocity);
        State.HorizontalVelocity = _velocity.Flat;
        State.VerticalVelocity = _velocity.Y;
        // A climbing mount close to the ground must not count as landed, or it could not take off.
        State.IsGrounded = _velocity.Y <= 0 && (IsStanding || TryFindGround(out _));

        var heading = target.Flat == Vector3.Zero ? _velocity.Flat : target.Flat;
        // A heading 22.5 degrees away gives a lean of 0.5 in size, and 45 or more gives 1.
        Animator?.Set(
            HorizontalTilt,
            heading == Vector3.Zero ? 0 : Math.Clamp(Vector3.Angle(Transform.Forward, heading, Vector3.Up) / FullLeanAt, -1, 1)
        );
        Turn(heading);
        Tilt();
        Animate(_velocity.Length());
    }

    private Vector3 GetTargetVelocity()
    {
        var stick = Rider?.State.PureStickDirection.Y ?? 0;
        var climb = stick * GetCameraPitch();
        // The sign of climb picks the ascent or descent multiplier. With the stick at -1 and a
        // pitch of 0.5, climb is -0.5, so the mount sinks at half its descent speed.
        var target = State.MoveDirection.OnGround * HorizontalSpeed + Vector3.Up * (climb * GetVerticalSpeed(climb));
        var up = IsPressed(MoveUpAction) || HeightControl > 0;
        var down = IsPressed(MoveDownAction) || HeightControl < 0;
        if (up && !down)
            target += Vector3.Up * GetVerticalSpeed(1);
        if (down && !up)
            target += Vector3.Down * GetVerticalSpeed(-1) + Transform.Forward.Flat.Normalized * DownForwardSpeed;
        if (target == Vector3.Zero)
            return target;
        // The limit blends both speeds by steepness. With 10 level and 4 upward, a target of 10
        // ahead and 4 up has length 10.8 and steepness 0.37, so it is shortened to about 7.8.
        var steepness = target.Normalized.Y;
        var fastest = float.Lerp(HorizontalSpeed, GetVerticalSpeed(steepness), MathF.Abs(steepness));
        return target.Length() > fastest ? target.Normalized * fastest : target;
    }

    private float GetVerticalSpeed(float direction) =>
        config.VerticalFlySpeed
        * _boost
        * (
            direction < 0 ? config.DescentSpeedMultiplier
            : direction > 0 ? config.AscentSpeedMultiplier
            : 1
        );

    private float GetCameraPitch() =>
        LookSteering.GetSteepness(
            cameraManager.MainCamera?.Transform,
            config.IgnoreVerticalMovementAngle,
            config.AscentCameraPitchSensitivity,
            config.DescentCameraPitchSensitivity
        );

    private void Tilt()
    {
        // The lower bound of 0.001 prevents a division by zero when the configured vertical speed
        // is 0.
        var climb = Math.Clamp(_velocity.Y / MathF.Max(GetVerticalSpeed(_velocity.Y), 0.001f), -1, 1);
        _tilt = float.MoveTowards(
            _tilt,
            -climb * (climb < 0 ? config.MaxDownModelVerticalTiltAngle : config.ModelVerticalTiltAngle),
            config.ModelVerticalTiltSpeed * Clock.Delta
        );
        _model.LocalRotation = Quaternion.Angles(new(_tilt, 0, 0));
    }
}
