namespace Korrin.Units.Animation;

/// Things leave the camera alone.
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
