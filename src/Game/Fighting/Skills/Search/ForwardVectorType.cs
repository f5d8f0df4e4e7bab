namespace Korrin.Units.CoreUnit.Skills;

/// Which way counts as ahead when a skill looks for targets.
public enum ForwardVectorType
{
    BodyForward = 0,
    Input = 1,
    CameraForward = 2,
    InputThenCameraForward = 3,
}
