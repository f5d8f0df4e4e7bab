namespace Korrin.Units;

/// The requested and the present movement of a mount.
public sealed class MountState
{
    /// The wanted direction: X and Z of the world.
    public Vector2 MoveDirection { get; set; }
    public Vector2 LookDirection { get; set; }

    /// The wanted speed as a share of the greatest one.
    public float Speed { get; set; }
    public bool JumpRequested { get; set; }

    public bool IsGrounded { get; set; }
    public float VerticalVelocity { get; set; }
    public Vector3 HorizontalVelocity { get; set; }
}
