namespace Korrin.Camera;

/// Shows the camera of a scene at once instead of blending to it.
public sealed class CutsceneCameraActivationHandler : SceneComponent
{
    private IPlayerProvider? _playerProvider;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnEnabled() => _playerProvider?.Unit?.Animator.Camera.CompleteCameraBlend();
}
