namespace Korrin.Camera;

/// The camera as others see it.
public interface ICameraManager
{
    /// None where no camera is driven.
    IThirdPersonCamera? PlayerCamera { get; }
    SceneCamera? MainCamera { get; }
    /// While the player turns the camera by hand.
    bool IsControlledByJoystick { get; }
    /// The same type again changes nothing.
    void SetCamera(CameraType cameraType);
    IThirdPersonCamera? GetCamera(CameraType cameraType);
    void ResetCameraPosition(IThirdPersonCamera? camera);
    /// The new camera is there at once.
    void CompleteCurrentBlend();
}
