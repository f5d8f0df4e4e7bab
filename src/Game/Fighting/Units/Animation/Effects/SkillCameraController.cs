namespace Korrin.Units.Animation;

/// A camera of a skill: while it is on, no game camera is.
public sealed class SkillCameraController : SceneComponent
{
    private ICameraManager? _cameraManager;

    public void Construct(ICameraManager cameraManager) => _cameraManager = cameraManager;

    protected override void OnEnabled() => _cameraManager?.SetCamera(CameraType.None);

    protected override void OnDisabled() => _cameraManager?.SetCamera(CameraType.Game);
}
