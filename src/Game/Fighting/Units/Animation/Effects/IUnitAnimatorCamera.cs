namespace Korrin.Units.Animation;

/// The effects of a unit on the player's camera.
public interface IUnitAnimatorCamera
{
    /// Switches to the normal camera, in a fight to the battle camera.
    void SetCameraToGameState();
    void CompleteCameraBlend();
    void CamShake(float intensity);
    void CamShake(ShakeCameraSettings? config);
    void SlowMotion(float duration);
    void SlowMotion(SlowMotionSettings? config);

    /// Ends the slow motion early.
    void EndSlowMotion();
}
