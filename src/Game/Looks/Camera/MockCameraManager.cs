namespace Korrin.Camera;

/// Drives no camera: for units that must not move the player's camera.
public sealed class MockCameraManager : ICameraManager
{
    public event Action<VirtualCamera, VirtualCamera?>? OnCameraActivate
    {
        add { }
        remove { }
    }

    public IThirdPersonCamera? PlayerCamera => null;
    public SceneCamera? MainCamera => null;
    public bool IsControlledByJoystick { get; set; }
    public Transform? CurrentTarget => null;

    public void SetPhysicalCameraEnabled(bool enable) { }

    public void SetCamera(CameraType nextCameraType) { }

    public IThirdPersonCamera? GetCamera(CameraType type) => null;

    public void SetTarget(Transform unit) { }

    public void ResetCameraPosition(IThirdPersonCamera? camera) { }

    public void SetCameraDamping(CameraType camera, Vector3 damping, bool setImmediately) { }

    public void CompleteCurrentBlend() { }

    public void SetCurrentFOV(float fov) { }

    public void SetCameraOffsetOverride(Vector3 offset) { }

    public void ClearCameraOffsetOverride() { }

    public void UpdateCameraConfigs(IReadOnlyDictionary<CameraType, SingleCameraConfig> configs) { }
}
