namespace Korrin.World;

/// Turns its object without end.
public sealed class TransformRotator : SceneComponent
{
    public Vector3 Axis { get; set; } = Vector3.Up;
    /// Degrees a second.
    public float Speed { get; set; } = 90;

    protected override void OnFrame() => Transform.LocalRotation = Quaternion.About(Axis.Normalized, Speed * Clock.Delta) * Transform.LocalRotation;
}
