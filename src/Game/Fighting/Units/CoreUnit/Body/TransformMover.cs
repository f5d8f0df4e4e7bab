namespace Korrin.Units.CoreUnit;

/// Moves the many: one ray stops them at walls, and the ground that was found for them carries them.
public sealed class TransformMover(float rayHeight, float radius)
{
    private const float GroundedWithin = 0.01f;
    private static readonly Layers EnvironmentLayerMask = Layers.Of("Environment", "stage", "AreaCollider", "Car");

    /// Stood on the ground before the last move.
    public bool IsGrounded { get; set; }

    public void Move(Transform transform, Vector3 offset, Vector3? groundSurfacePoint)
    {
        var position = transform.Position;
        var ground = groundSurfacePoint?.Y ?? float.MinValue;
        IsGrounded = MathF.Abs(ground - position.Y) <= GroundedWithin;

        var step = GetDirectionOffset(position, offset);
        transform.Position = position + step with { Y = MathF.Max(offset.Y, ground - position.Y) };
    }

    private Vector3 GetDirectionOffset(Vector3 rayStartPoint, Vector3 offset)
    {
        var way = offset.Flat;
        var ray = new Ray(rayStartPoint + Vector3.Up * rayHeight, way.Normalized);
        var isBlocked = Physics.Cast(ray, way.Length() + radius, EnvironmentLayerMask, out var hit) && hit.Distance <= radius;
        return isBlocked ? Vector3.Zero : way;
    }
}
