namespace Korrin.Units.CoreUnit.Skills;

/// The direction that counts as ahead in a search for targets.
public enum ForwardVectorType
{
    BodyForward = 0,
    Input = 1,
    CameraForward = 2,
    InputThenCameraForward = 3,
}
