namespace Korrin.Units.CoreUnit;

/// Moves the many: one ray leads them along walls, another stops them at ceilings, and the ground that was found for them carries them.
public sealed class TransformMover(float rayHeight, float radius)
{
    private const float GroundedWithin = 0.01f;

    /// Metres around the body that one look for walls reaches, and the updates for which it holds, because cars come along.
    private const float Around = 0.4f;
    private const int Trust = 6;

    /// Metres from the lowest to the highest wall that it finds: the ray that comes after it is flat.
    private const float Thickness = 0.1f;
    private static readonly Layers EnvironmentLayerMask = Layers.Of("Environment", "stage", "AreaCollider", "Car");

    private static readonly Collider[] Found = new Collider[1];

    private readonly Shape _room = Shape.Box(new(2 * (radius + Around), Thickness, 2 * (radius + Around)));
    private Vector3 _lookedFrom;
    private int _lookedAt = -Trust;
    private bool _isOpen;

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
        if (!way.HasLength || IsInTheOpen(from, way.Length()))
            return false;
        return Physics.Cast(new(from + Vector3.Up * rayHeight, way.Normalized), radius, EnvironmentLayerMask, out wall);
    }

    /// Whether nothing stands near it on any side. So it is for most, and crowds push each other about: each push goes another way.
    private bool IsInTheOpen(Vector3 from, float length)
    {
        if (length >= Around)
            return false;
        if (Clock.Frame - _lookedAt >= Trust || Vector3.Distance(from, _lookedFrom) + length >= Around)
        {
            (_lookedFrom, _lookedAt) = (from, Clock.Frame);
            _isOpen = Physics.Overlap(_room, Place.At(from + Vector3.Up * rayHeight), EnvironmentLayerMask, Found) == 0;
        }
        return _isOpen;
    }
}
