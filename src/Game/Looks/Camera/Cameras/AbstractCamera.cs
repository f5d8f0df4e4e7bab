/*
 * Gives all cameras one way to follow, turn, shake and reset, while the derived class supplies the
 * lens and says how rotation and input reach it. Position, direction and field of view are read
 * from the lens, not from this component's own object. Timed turns run as a coroutine that
 * switches the player's input off and on again through EnabledInput.
 */
using Newtonsoft.Json;

namespace Korrin.Camera;

/// What all cameras of the rig can do.
public abstract class AbstractCamera : SceneComponent, ICamera
{
    private readonly CoroutineContainer _rotateCoroutine = new();
    private bool _enableInput = true;

    /// A point between several targets. A camera that has such a point always follows it, never a single unit.
    public TargetGroup? TargetGroup { get; init; }
    public CamShake? ShakeComponent { get; init; }

    /// The rotation that Reset restores.
    public Vector2 BaseRotation { get; init; }

    protected Transform? UnitTarget { get; private set; }

    /// The camera of the rig that does the work.
    protected abstract VirtualCamera Lens { get; }

    /// <summary>
    /// Hides the component's own transform, which is still reached as base.Transform.
    /// </summary>
    public new Transform Transform => Lens.Transform;
    public Vector3 Position => Transform.Position;
    public Vector2 Forward => Transform.Forward.FromAbove.Normalized;
    public float FOV => Lens.FieldOfView;

    [JsonIgnore]
    public bool IsActive
    {
        get => SceneObject.IsActiveInScene;
        set => SceneObject.IsActive = value;
    }

    [JsonIgnore]
    public abstract Vector2 AxisRotations { get; set; }

    [JsonIgnore]
    public abstract Vector2 AxisRotationsInput { get; set; }

    [JsonIgnore]
    public bool EnabledInput
    {
        get => _enableInput;
        set
        {
            // Cleared before the flag changes, because derived setters may ignore input while it
            // is disabled. In the other order, the last input would stay and keep turning the
            // camera.
            AxisRotationsInput = Vector2.Zero;
            _enableInput = value;
        }
    }

    public void SetFOV(float fov) => Lens.FieldOfView = fov;

    /// <summary>
    /// With a TargetGroup, neither Lens.Follow nor UnitTarget is changed, so code that relies on
    /// UnitTarget finds none. A living unit also moves this component's own object to its place.
    /// </summary>
    public void SetFollowTarget(Transform? unit)
    {
        if (TargetGroup is null)
            Lens.Follow = UnitTarget = unit;
        if (unit.IsAlive)
            base.Transform.Position = unit.Position;
        Lens.Snap();
    }

    /// <summary>
    /// A group takes all units in place of its former ones. Without a group only the last unit is
    /// looked at, and an empty list leaves LookAt as it was.
    /// </summary>
    public void SetTargets(IReadOnlyList<Transform> units)
    {
        if (TargetGroup is { } group)
            group.Targets = [.. units.Select(unit => new CameraTarget(unit))];
        else if (units is [.., var last])
            Lens.LookAt = last;
    }

    public virtual void SetCameraDistance(float distanceToTarget) { }

    public void Shake(float scale) => ShakeComponent?.Shake(scale);

    public void Shake(ShakeCameraSettings shakeCameraSettings) =>
        ShakeComponent?.Shake(shakeCameraSettings.Amplitude, shakeCameraSettings.Duration);

    public void StopShake() => ShakeComponent?.StopShake();

    public void Reset()
    {
        AxisRotationsInput = Vector2.Zero;
        AxisRotations = BaseRotation;
        StopShake();
    }

    /// Turns the shorter way round. Meanwhile the player can't turn the camera.
    protected void RotateToAngle(float duration, Vector2 from, Vector2 to)
    {
        _rotateCoroutine.Start(Rotate());

        Routine Rotate()
        {
            EnabledInput = false;
            // The change is added to the present rotation step by step, so the turn ends at "to"
            // only if it starts at "from". A duration of 0 turns nothing.
            var way = new Vector2(float.AngleBetween(from.X, to.X), to.Y - from.Y);
            for (var left = duration; left > 0; )
            {
                yield return Wait.Frame;
                // The last step is cut to the time left, so that the shares add up to 1: for 0.2
                // seconds and frames of 0.15, they are 0.75 and 0.25.
                var step = MathF.Min(Clock.Delta, left);
                AxisRotations += way * (step / duration);
                left -= step;
            }
            EnabledInput = true;
        }
    }

    protected override void OnGone() => _rotateCoroutine.Stop();
}
