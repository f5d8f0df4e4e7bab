/*
 * Holds what camera managers share: the list of cameras, the current type and the current target.
 * Derived classes decide when to switch, and call the protected helpers here to place the next
 * camera, turn the right ones on and raise the event. Targets go to the cameras that follow the
 * hero, while led cameras are passed over. Cameras are looked up by type through GetCamera, which
 * may find none.
 */
using Newtonsoft.Json;

namespace Korrin.Camera;

/// Keeps the cameras of the rig, and which of them is live.
public abstract class AbstractCameraManager : SceneComponent, ICameraManager
{
    /// The priority of a camera that is held: it stays live, whatever the hero does.
    public const int LockPriority = 1000;

    public event Action<VirtualCamera, VirtualCamera?>? OnCameraActivate;

    public IReadOnlyList<ThirdPersonCameraContainer> CameraContainers { get; init; } = [];

    /// <summary>
    /// In Lobby and None the Game camera stands in, so callers get the camera that play returns to.
    /// </summary>
    public IThirdPersonCamera? PlayerCamera =>
        GetCamera(CurrentCamera is CameraType.Lobby or CameraType.None ? CameraType.Game : CurrentCamera);
    public abstract SceneCamera MainCamera { get; }

    [JsonIgnore]
    public bool IsControlledByJoystick { get; set; }
    public Transform? CurrentTarget { get; private set; }

    protected CameraType CurrentCamera { get; set; } = CameraType.None;

    public abstract IThirdPersonCamera? GetCamera(CameraType type);
    public abstract void SetPhysicalCameraEnabled(bool enable);
    public abstract void SetCamera(CameraType nextCameraType);
    public abstract void SetCameraDamping(CameraType camera, Vector3 damping, bool setImmediately);
    public abstract void CompleteCurrentBlend();
    public abstract void SetCurrentFOV(float fov);
    public abstract void SetCameraOffsetOverride(Vector3 offset);
    public abstract void ClearCameraOffsetOverride();
    public abstract void UpdateCameraConfigs(IReadOnlyDictionary<CameraType, SingleCameraConfig> configs);

    public void SetTarget(Transform unit)
    {
        CurrentTarget = unit;
        foreach (var container in CameraContainers)
        {
            if (container.CameraType.IsLed())
                continue; // these cameras get their targets elsewhere
            container.Camera.SetFollowTarget(unit);
            container.Camera.SetTargets([unit]);
        }
    }

    /// <summary>
    /// Puts a camera where this manager's own object is, facing the same way. Without orbits or a
    /// living target, the vertical rotation stays as it was.
    /// </summary>
    public void ResetCameraPosition(IThirdPersonCamera? camera)
    {
        if (camera is null)
            return;
        var heading = Transform.Forward.Heading;
        var height = camera.AxisRotations.Y;
        if (camera is { FreeLookCamera: { } orbits, FollowedTraget: { IsAlive: true } target })
        {
            // An orbit camera takes its vertical value from where this object's height above the
            // target lies among the three orbit heights.
            height = MathUtilities.InverseLerp(
                orbits.Top.Height,
                orbits.Middle.Height,
                orbits.Bottom.Height,
                Transform.Position.Y - target.Position.Y
            );
            // Input left over from before would turn the camera away from the rotation set below.
            camera.AxisRotationsInput = Vector2.Zero;
        }
        camera.AxisRotations = new(heading, height);
        camera.Transform.Position = Transform.Position;
    }

    protected override void OnCreated()
    {
        foreach (var container in CameraContainers)
        {
            if (!container.DetachFromParent)
                continue;
            // Once detached, the camera no longer moves with its former parent, and it outlives a
            // change of scene.
            container.Camera.Transform.AttachTo(null);
            container.Camera.Transform.SceneObject.KeepAcrossScenes();
        }
    }

    protected void ActivateCamera(VirtualCamera next, VirtualCamera? old) => OnCameraActivate?.Invoke(next, old);

    protected void TrySetNextCameraPosition(CameraType next, CameraType current)
    {
        if (GetCamera(next) is { } to && GetCamera(current) is { } from)
            to.Transform.Position = from.Transform.Position;
    }

    /// <summary>
    /// Turns on the containers of the given type and turns off the others, except those whose
    /// virtual camera has exactly LockPriority. Cameras whose VirtualCamera is null can't be held
    /// this way. CurrentCamera changes even when no container has the type.
    /// </summary>
    protected void SetActiveCamera(CameraType next)
    {
        foreach (var container in CameraContainers)
            container.Camera.IsActive = container.CameraType == next || container.Camera.VirtualCamera is { Priority: LockPriority };
        CurrentCamera = next;
    }
}
