namespace Korrin.World;

public sealed class TransformRotator : SceneComponent
{
    /// The axis in the object's own space.
    public Vector3 RotateAxis { get; set; } = Vector3.Up;

    /// Degrees a second.
    public float Speed { get; set; } = 90;

    public TransformRotator SetSpeed(float speed)
    {
        Speed = speed;
        return this;
    }

    public TransformRotator SetRotateAxis(Vector3 rotateAxis)
    {
        RotateAxis = rotateAxis;
        return this;
    }

    protected override void OnFrame() => Transform.LocalRotation *= Quaternion.About(RotateAxis, Speed * Clock.Delta);
}
