namespace Korrin.Camera;

/// The cameras of the game, as others see them.
public interface ICameraManager
{
    /// The new one, then the old one if there was one.
    event Action<VirtualCamera, VirtualCamera?>? OnCameraActivate;

    /// None where no camera is driven.
    IThirdPersonCamera? PlayerCamera { get; }
    SceneCamera? MainCamera { get; }

    /// While the player turns the camera by hand.
    bool IsControlledByJoystick { get; set; }
    Transform? CurrentTarget { get; }

    /// Whether the world is drawn.
    void SetPhysicalCameraEnabled(bool enable);

    /// The same type again changes nothing.
    void SetCamera(CameraType nextCameraType);
    IThirdPersonCamera? GetCamera(CameraType type);
    void SetTarget(Transform unit);

    /// Goes on from where the picture is now.
    void ResetCameraPosition(IThirdPersonCamera? camera);

    /// Only that of the game's camera can be set.
    void SetCameraDamping(CameraType camera, Vector3 damping, bool setImmediately);

    /// The new camera is there at once, also one that is switched on in the next frame.
    void CompleteCurrentBlend();
    void SetCurrentFOV(float fov);
    void SetCameraOffsetOverride(Vector3 offset);
    void ClearCameraOffsetOverride();
    void UpdateCameraConfigs(IReadOnlyDictionary<CameraType, SingleCameraConfig> configs);
}
