namespace Korrin.Camera;

/// Which camera of the rig serves which type.
public sealed record ThirdPersonCameraContainer
{
    public required CameraType CameraType { get; init; }

    /// Stands in the world instead of going with the rig.
    public bool DetachFromParent { get; init; }
    public required IThirdPersonCamera Camera { get; init; }
}
