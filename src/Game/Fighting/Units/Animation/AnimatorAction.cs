namespace Korrin.Units.Animation;

public enum AnimatorAction
{
    ResetGameCamera = 0,
    CompleteCameraBlend = 1,
}
