namespace Korrin.Units;

/// What is asked of a mount, and how it moves.
public sealed class MountState
{
    /// Where it is to go, east and north.
    public Vector2 MoveDirection { get; set; }
    public Vector2 LookDirection { get; set; }

    /// A share of its speed.
    public float Speed { get; set; }
    public bool JumpRequested { get; set; }

    public bool IsGrounded { get; set; }
    public float VerticalVelocity { get; set; }
    public Vector3 HorizontalVelocity { get; set; }
}
