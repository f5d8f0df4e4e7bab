namespace Korrin.Units.Animation;

/// Passes the camera requests of animations on. Does nothing without a camera.
public sealed class UnitAnimatorCameraComponent : SceneComponent, IUnitAnimatorCamera
{
    private ICameraManager? _cameraManager;
    private Func<bool>? _isInBattle;
    private Func<bool>? _canApplySlowMotion;

    public void Construct(ICameraManager cameraManager) => _cameraManager = cameraManager;

    public void Initialize(Func<bool> isInBattleProvider, Func<bool> canApplySlowMotionProvider)
    {
        _isInBattle = isInBattleProvider;
        _canApplySlowMotion = canApplySlowMotionProvider;
    }

    public void SetCameraToGameState()
    {
        if (_cameraManager is null)
            return;
        var type = _isInBattle is null || _isInBattle() ? CameraType.Battle : CameraType.Game;
        _cameraManager.SetCamera(type);
        _cameraManager.ResetCameraPosition(_cameraManager.GetCamera(type));
        DevLogs.Log($"Called game camera type:{type}");
    }

    public void CompleteCameraBlend() => _cameraManager?.CompleteCurrentBlend();

    public void CamShake(float intensity)
    {
        if (intensity > 0)
            _cameraManager?.PlayerCamera?.Shake(intensity);
    }

    public void CamShake(ShakeCameraSettings? config)
    {
        if (config is { Amplitude: > 0, Duration: > 0 })
            _cameraManager?.PlayerCamera?.Shake(config);
    }

    public void SlowMotion(float duration) => SlowMotionOfCamera()?.StartSlowMotionDelay(duration);

    public void SlowMotion(SlowMotionSettings? config)
    {
        if (config is not null)
            SlowMotionOfCamera()?.StartSlowMotion(config);
    }

    public void EndSlowMotion() => SlowMotionOfCamera()?.StopRoutine();

    private CamSlowMotionDelay? SlowMotionOfCamera() =>
        _canApplySlowMotion is null || _canApplySlowMotion() ? _cameraManager?.MainCamera?.Find<CamSlowMotionDelay>() : null;
}
