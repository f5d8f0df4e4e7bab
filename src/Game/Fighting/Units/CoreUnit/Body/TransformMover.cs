namespace Korrin.Units.CoreUnit;

/// The cheap movement for most units. One ray finds walls, another one ceilings, and the ground found before carries the unit.
public sealed class TransformMover(float rayHeight, float radius)
{
    private const float GroundedWithin = 0.01f;

    /// Metres around the body in which one search finds walls.
    private const float Around = 0.4f;

    /// The number of updates for which the result of a search is used. Cars may arrive later.
    private const int Trust = 6;

    /// The height in metres of the searched volume. It is flat, because the ray that is cast afterwards is horizontal.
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

    /// The possible upward movement below a ceiling. A unit that passed through a ceiling would stand on top of it.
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

    /// Whether there are no walls near the unit on any side. This is true for most units, and saves a ray for each of the many small pushes
    /// within a crowd.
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
