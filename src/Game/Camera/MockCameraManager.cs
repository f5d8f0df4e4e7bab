namespace Korrin.Camera;

/// Drives no camera: for units that must not move the player's.
public sealed class MockCameraManager : ICameraManager
{
    public IThirdPersonCamera? PlayerCamera => null;
    public SceneCamera? MainCamera => null;
    public bool IsControlledByJoystick => false;
    public void SetCamera(CameraType cameraType) { }
    public IThirdPersonCamera? GetCamera(CameraType cameraType) => null;
    public void ResetCameraPosition(IThirdPersonCamera? camera) { }
    public void CompleteCurrentBlend() { }
}
