namespace Korrin.Units;

/// Something that a unit rides.
public interface IMount
{
    bool IsFlyMount { get; }
    MountState State { get; }
    /// What the camera follows.
    Transform CameraAnchor { get; }
    void Activate(IUnit rider);
    void Move(Vector2 moveDirection, Vector2 lookDirection, float speed);
}
