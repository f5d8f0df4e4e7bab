namespace Korrin.Camera;

/// Which camera of the rig serves which type.
public sealed record ThirdPersonCameraContainer
{
    public required CameraType CameraType { get; init; }

    /// The camera stands in the world instead of moving with the rig.
    public bool DetachFromParent { get; init; }
    public required IThirdPersonCamera Camera { get; init; }
}
