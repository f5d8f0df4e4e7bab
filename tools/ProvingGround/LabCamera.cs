namespace Korrin.ProvingGround;

/// A camera that looks where it is told, and remembers what it was set up for.
public sealed class LabCamera : ICameraManager, IThirdPersonCamera
{
    public LabCamera()
    {
        MainCamera = new SceneObject("Camera").Add(new SceneCamera());
        MainCamera.SceneObject.KeepAcrossScenes();
    }

    public SceneCamera MainCamera { get; }
    public IThirdPersonCamera PlayerCamera => this;
    public bool IsControlledByJoystick { get; set; }
    public CameraType Type { get; private set; } = CameraType.None;
    public Vector2 Forward => MainCamera.Transform.Forward.FromAbove.Normalized;

    public void SetCamera(CameraType cameraType) => Type = cameraType;
    public IThirdPersonCamera GetCamera(CameraType cameraType) => this;
    public void ResetCameraPosition(IThirdPersonCamera? camera) { }
    public void CompleteCurrentBlend() { }
    public void Shake(float intensity) { }
    public void Shake(ShakeCameraSettings config) { }
    public void Look(Vector3 direction) => MainCamera.Transform.Forward = direction;
}
