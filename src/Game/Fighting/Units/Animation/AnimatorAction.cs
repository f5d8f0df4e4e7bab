namespace Korrin.Units.Animation;

public enum AnimatorAction
{
    /// Switches to the normal camera, in a fight to the battle camera.
    ResetGameCamera = 0,

    /// Ends a blend between two cameras at once.
    CompleteCameraBlend = 1,
}
