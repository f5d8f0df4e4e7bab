namespace Korrin.Camera;

/// Shows a cutscene's camera at once instead of blending to it.
public sealed class CutsceneCameraActivationHandler : SceneComponent
{
    private IPlayerProvider? _playerProvider;

    /// Whether the picture cuts back to the player. A blend from a close-up would race over everything in between.
    public bool CutsBack { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnEnabled() => Cut();

    protected override void OnDisabled()
    {
        if (CutsBack)
            Cut();
    }

    private void Cut() => _playerProvider?.Unit?.Animator.Camera.CompleteCameraBlend();
}
