/*
 * Provides an ICameraManager whose plain and third-person cameras sit on one scene object.
 * SetCamera and SetTarget only store their argument to be read back, and the methods with empty
 * bodies ignore theirs. Look turns MainCamera, while Forward, which Lab.Drive uses to turn the
 * stick, is read from PlayerCamera.
 */
namespace Korrin.ProvingGround;

/// A camera with a settable direction, which records its setup.
public sealed class LabCamera : ICameraManager
{
    public LabCamera()
    {
        var eye = new SceneObject("Camera");
        eye.KeepAcrossScenes();
        MainCamera = eye.Add(new SceneCamera());
        PlayerCamera = eye.Add(new ThirdPersonVirtualCamera { Virtual = eye.Add(new VirtualCamera()) });
    }

    /// <summary>
    /// Accepts subscribers without keeping them, so a handler is never called, even after
    /// SetCamera.
    /// </summary>
    public event Action<VirtualCamera, VirtualCamera?>? OnCameraActivate
    {
        add { }
        remove { }
    }

    public SceneCamera MainCamera { get; }
    public IThirdPersonCamera PlayerCamera { get; }
    public bool IsControlledByJoystick { get; set; }
    public Transform? CurrentTarget { get; private set; }
    public CameraType Type { get; private set; } = CameraType.None;
    public Vector2 Forward => PlayerCamera.Forward;

    public void SetCamera(CameraType nextCameraType) => Type = nextCameraType;

    /// <summary>
    /// The same camera for each type, so changes made for one type show in the others.
    /// </summary>
    public IThirdPersonCamera GetCamera(CameraType type) => PlayerCamera;

    public void SetTarget(Transform unit) => CurrentTarget = unit;

    public void SetPhysicalCameraEnabled(bool enable) { }

    public void ResetCameraPosition(IThirdPersonCamera? camera) { }

    public void SetCameraDamping(CameraType camera, Vector3 damping, bool setImmediately) { }

    public void CompleteCurrentBlend() { }

    public void SetCurrentFOV(float fov) { }

    public void SetCameraOffsetOverride(Vector3 offset) { }

    public void ClearCameraOffsetOverride() { }

    public void UpdateCameraConfigs(IReadOnlyDictionary<CameraType, SingleCameraConfig> configs) { }

    public void Look(Vector3 direction) => MainCamera.Transform.Forward = direction;
}
