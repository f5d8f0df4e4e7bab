namespace Korrin.Units;

/// A mount that a unit rides.
public interface IMount
{
    MountId Id { get; }
    IUnit? Rider { get; }
    bool IsFlyMount { get; }
    MountState State { get; }
    Transform Transform { get; }

    /// The transform that the camera follows.
    Transform CameraAnchor { get; }
    void Activate(IUnit rider);
    void Disable();

    /// Moves one step. The mount does not move by itself.
    void Move(Vector2 moveDirection, Vector2 lookDirection, float speed);
}
