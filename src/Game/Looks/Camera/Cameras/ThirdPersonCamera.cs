/*
 * Drives an orbit camera, whose yaw is in degrees and whose pitch is a share of the way between
 * the orbits. Player input sets turning speeds on the two axes, and a config replaces the three
 * orbits. Code can also turn the camera: SetLookDirection and the first MoveTargetToFrame start a
 * timed turn that blocks input, while the second MoveTargetToFrame moves the axes a little at each
 * call.
 */
using Newtonsoft.Json;

namespace Korrin.Camera;

/// The game's own camera: circles the hero as the player turns it.
public sealed class ThirdPersonCamera : AbstractCamera, IThirdPersonCamera
{
    /// Degrees a second, and shares of the way from the lowest to the highest orbit, for an input of 1.
    private static readonly Vector2 TurnSpeed = new(150, -1.1f);
    private const float LookSeconds = 0.2f;

    public required OrbitCamera FreeLook { get; init; }

    /// Shares of the screen in which a target is well placed.
    public float DeadZoneX { get; init; } = 0.7f;
    public float DeadZoneY { get; init; } = 0.8f;

    /// Degrees to either side at which a target is brought into the picture.
    public float FrameAngle { get; init; } = 20;

    protected override VirtualCamera Lens => FreeLook;

    public IThirdPersonCameraConfig? Config { get; private set; }
    public Transform? FollowedTraget => UnitTarget;
    public OrbitCamera FreeLookCamera => FreeLook;
    /// <summary>
    /// Null, so the manager's test for LockPriority never keeps this camera on.
    /// </summary>
    public VirtualCamera? VirtualCamera => null;

    [JsonIgnore]
    public override Vector2 AxisRotations
    {
        get => new(FreeLook.Yaw.Value, FreeLook.Pitch.Value);
        set
        {
            FreeLook.Yaw.Value = value.X;
            FreeLook.Pitch.Value = value.Y;
        }
    }

    [JsonIgnore]
    public override Vector2 AxisRotationsInput
    {
        get => new Vector2(FreeLook.Yaw.Input, FreeLook.Pitch.Input) / TurnSpeed;
        set
        {
            // While input is disabled, new values are dropped, not kept for later.
            if (EnabledInput)
            {
                FreeLook.Yaw.Input = value.X * TurnSpeed.X;
                FreeLook.Pitch.Input = value.Y * TurnSpeed.Y;
            }
        }
    }

    [JsonIgnore]
    public Vector3 Damping
    {
        get => FreeLook.Damping;
        set => FreeLook.Damping = value;
    }

    public void SetOffset(Vector3 offset) => FreeLook.Offset = offset;

    public void SetConfig(IThirdPersonCameraConfig config)
    {
        Config = config;
        FreeLook.Top = config.TopOrbit;
        FreeLook.Middle = config.MiddleOrbit;
        FreeLook.Bottom = config.BottomOrbit;
    }

    /// <summary>
    /// Turns only sideways and keeps the height. A forced turn lasts about one frame instead of
    /// LookSeconds.
    /// </summary>
    public void SetLookDirection(Vector3 direction, bool isForce) =>
        RotateToAngle(isForce ? Clock.Delta : LookSeconds, AxisRotations, new(direction.Heading, AxisRotations.Y));

    public void MoveTargetToFrame(SceneCamera mainCamera, Vector3 target, Vector3 directionToTarget, float duration)
    {
        var seen = mainCamera.ToView(target);
        // A positive Z means in front of the camera. With the default zone, X may run from 0.15 to
        // 0.85 and Y from 0.1 to 0.9.
        if (seen.Z > 0 && DeadZone(DeadZoneX, DeadZoneY).Contains(new(seen.X, seen.Y)))
            return;

        var away = float.AngleBetween(Transform.Forward.Heading, directionToTarget.Heading);
        if (MathF.Abs(away) <= FrameAngle)
            return;
        var now = AxisRotations;
        // Turns just far enough to leave the target FrameAngle off the middle: at 50 degrees away
        // and a FrameAngle of 20, the camera turns 30.
        RotateToAngle(duration, now, now with { X = now.X + away - MathF.Sign(away) * FrameAngle });
    }

    public void MoveTargetToFrame(
        SceneCamera mainCamera,
        Vector3 target,
        Vector3 directionToTarget,
        float deltaTime,
        float framingSpeed,
        float deadZoneX,
        float deadZoneY
    )
    {
        var seen = mainCamera.ToView(target);
        var now = AxisRotations;
        var way = Vector2.Zero;
        // A target behind the camera has no usable place on the screen, so the turn follows its
        // heading. Straight above or below there is no heading, and the camera stays.
        if (seen.Z <= 0)
        {
            if (directionToTarget.Flat.HasLength)
                way.X = float.AngleBetween(now.X, directionToTarget.Heading);
        }
        else
        {
            var zone = DeadZone(deadZoneX, deadZoneY);
            var at = new Vector2(seen.X, seen.Y);
            var missing = at - zone.Nearest(at);
            if (missing == Vector2.Zero)
                return;
            // The share of the screen by which the target lies outside the zone becomes degrees:
            // 0.1 too far right in a view 90 degrees wide gives 9. Y changes its sign, as in
            // TurnSpeed.
            way = new(missing.X * HorizontalView(mainCamera), -missing.Y);
        }
        // The exponent makes the speed independent of the frame rate: two half steps cover as much
        // as one whole. A speed of 5 over 0.02 seconds covers about 0.095 of the way.
        AxisRotations = now + way * (1 - MathF.Exp(-framingSpeed * deltaTime));
    }

    private static Rect DeadZone(float width, float height) => Rect.Around(new(0.5f, 0.5f), new(width, height));

    /// <summary>
    /// Gets the horizontal angle from the vertical one and the screen's shape: 60 degrees at 16:9
    /// give about 91.5.
    /// </summary>
    private static float HorizontalView(SceneCamera camera) =>
        2 * float.Degrees(MathF.Atan(MathF.Tan(float.Radians(camera.FieldOfView / 2)) * Current.Screen.Size.X / Current.Screen.Size.Y));
}
