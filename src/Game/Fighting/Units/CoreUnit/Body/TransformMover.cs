namespace Korrin.Units.CoreUnit;

/// Moves the many: one ray leads them along walls, another stops them at ceilings, and the ground that was found for them carries them.
public sealed class TransformMover(float rayHeight, float radius)
{
    private const float GroundedWithin = 0.01f;

    /// Metres that one look for walls reaches beyond the step; the updates for which it holds, because cars come along; and how
    /// straight on it must go, as the cosine of the turn.
    private const float Ahead = 0.4f;
    private const int Trust = 6;
    private const float SameWay = 0.995f;
    private static readonly Layers EnvironmentLayerMask = Layers.Of("Environment", "stage", "AreaCollider", "Car");

    private Vector3 _freeFrom;
    private Vector3 _freeWay;
    private int _lookedAt = -Trust;

    /// Whether it stood on the ground before the last move.
    public bool IsGrounded { get; set; }

    public void Move(Transform transform, Vector3 offset, Vector3? groundSurfacePoint)
    {
        var position = transform.Position;
        var ground = groundSurfacePoint?.Y ?? float.MinValue;
        IsGrounded = MathF.Abs(ground - position.Y) <= GroundedWithin;

        var step = GetDirectionOffset(position, offset);
        transform.Position = position + step with { Y = MathF.Max(GetRise(position, offset.Y), ground - position.Y) };
    }

    /// How far it can rise, up to the ceiling: whoever came through it would stand on top of it.
    private float GetRise(Vector3 position, float rise)
    {
        if (rise <= 0)
            return rise;
        var isBlocked = Physics.Cast(
            new(position + Vector3.Up * rayHeight, Vector3.Up),
            rayHeight + rise,
            EnvironmentLayerMask,
            out var hit
        );
        return isBlocked ? MathF.Max(hit.Distance - rayHeight, 0) : rise;
    }

    private Vector3 GetDirectionOffset(Vector3 rayStartPoint, Vector3 offset)
    {
        var way = offset.Flat;
        if (!IsBlocked(rayStartPoint, way, out var wall))
            return way;
        var aside = wall.Normal.Flat.Normalized;
        var along = way - aside * Vector3.Dot(way, aside);
        return along.HasLength && !IsBlocked(rayStartPoint, along, out _) ? along : Vector3.Zero;
    }

    private bool IsBlocked(Vector3 from, Vector3 way, out Hit wall)
    {
        wall = default;
        var length = way.Length();
        if (!way.HasLength || IsKnownFree(from, way / length, length))
            return false;
        var isHit = Physics.Cast(new(from + Vector3.Up * rayHeight, way / length), length + radius + Ahead, EnvironmentLayerMask, out wall);
        if (!isHit)
            (_freeFrom, _freeWay, _lookedAt) = (from, way / length, Clock.Frame);
        return isHit && wall.Distance <= radius;
    }

    private bool IsKnownFree(Vector3 from, Vector3 direction, float length) =>
        Clock.Frame - _lookedAt < Trust && Vector3.Dot(direction, _freeWay) > SameWay && Vector3.Distance(from, _freeFrom) + length < Ahead;
}
