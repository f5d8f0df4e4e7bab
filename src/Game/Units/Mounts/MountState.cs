namespace Korrin.Units;

/// How a mount moves now.
public sealed class MountState
{
    public bool IsGrounded { get; set; }
    public float VerticalVelocity { get; set; }
    public Vector3 HorizontalVelocity { get; set; }
}
