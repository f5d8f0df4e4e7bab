namespace Korrin.Camera;

/// The cameras of the game.
public interface ICameraManager
{
    /// Raised with the new camera, and the old one if there was one.
    event Action<VirtualCamera, VirtualCamera?>? OnCameraActivate;

    /// The camera that follows the player; null where no camera is driven.
    IThirdPersonCamera? PlayerCamera { get; }
    SceneCamera? MainCamera { get; }

    /// True while the player turns the camera by hand.
    bool IsControlledByJoystick { get; set; }
    Transform? CurrentTarget { get; }

    /// Switches drawing of the world on or off.
    void SetPhysicalCameraEnabled(bool enable);

    /// Setting the same type again changes nothing.
    void SetCamera(CameraType nextCameraType);
    IThirdPersonCamera? GetCamera(CameraType type);
    void SetTarget(Transform unit);

    /// The camera goes on from where the picture is now.
    void ResetCameraPosition(IThirdPersonCamera? camera);

    /// Only the damping of the game's camera can be set.
    void SetCameraDamping(CameraType camera, Vector3 damping, bool setImmediately);

    /// Shows the new camera at once, also one that is switched on only in the next frame.
    void CompleteCurrentBlend();
    void SetCurrentFOV(float fov);
    void SetCameraOffsetOverride(Vector3 offset);
    void ClearCameraOffsetOverride();
    void UpdateCameraConfigs(IReadOnlyDictionary<CameraType, SingleCameraConfig> configs);
}
