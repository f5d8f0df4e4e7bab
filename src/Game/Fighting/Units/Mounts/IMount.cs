namespace Korrin.Units;

/// Something that a unit rides.
public interface IMount
{
    MountId Id { get; }
    IUnit? Rider { get; }
    bool IsFlyMount { get; }
    MountState State { get; }
    Transform Transform { get; }

    /// What the camera follows.
    Transform CameraAnchor { get; }
    void Activate(IUnit rider);
    void Disable();

    /// Does one step of its way; it takes none by itself.
    void Move(Vector2 moveDirection, Vector2 lookDirection, float speed);
}
