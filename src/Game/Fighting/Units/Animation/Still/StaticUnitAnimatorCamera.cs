namespace Korrin.Units.Animation;

/// Does nothing: static objects do not affect the camera.
internal sealed class StaticUnitAnimatorCamera : IUnitAnimatorCamera
{
    public void SetCameraToGameState() { }

    public void CompleteCameraBlend() { }

    public void CamShake(float intensity) { }

    public void CamShake(ShakeCameraSettings? config) { }

    public void SlowMotion(float duration) { }

    public void SlowMotion(SlowMotionSettings? config) { }

    public void EndSlowMotion() { }
}
