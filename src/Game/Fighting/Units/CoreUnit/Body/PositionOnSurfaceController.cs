namespace Korrin.Units.CoreUnit;

/// Carries the unit along with what it stands on.
public sealed class PositionOnSurfaceController : UnitComponent
{
    private Transform? _cachedSurface;
    private Vector3 _previousSurfacePosition;
    private Vector3 _cachedDistance;

    /// The greatest speed in metres a second of a surface that moves the unit along. A faster surface leaves the unit behind, and the unit
    /// catches up later.
    public float MaxMoveSpeed { get; init; } = 2;

    /// Call it once in each update on the ground, before the unit follows. Returns how far the surface has moved.
    public Vector3 Follow(Transform walkingSurface)
    {
        TryCacheSurface(walkingSurface);
        return GetSurfaceOffset();
    }

    /// Call it when the unit is in the air, or on a surface that does not carry it.
    public void Leave()
    {
        _cachedSurface = null;
        _cachedDistance = Vector3.Zero;
    }

    public void TryCacheSurface(Transform walkingSurface)
    {
        if (walkingSurface == _cachedSurface)
            return;
        _cachedSurface = walkingSurface;
        _previousSurfacePosition = walkingSurface.Position;
    }

    /// How far the surface has gone since the last call.
    public Vector3 GetSurfaceOffset()
    {
        if (_cachedSurface is not { } surface)
            return Vector3.Zero;
        var offset = surface.Position - _previousSurfacePosition;
        _previousSurfacePosition = surface.Position;
        return offset;
    }

    public void TryMoveUnit(Vector3 offset)
    {
        var target = offset + _cachedDistance;
        if (!target.HasLength)
            return;
        var before = Unit.Body.Position;
        Unit.Body.Move(target.AtMost(MaxMoveSpeed * Clock.Delta));
        _cachedDistance = target - (Unit.Body.Position - before);
    }
}
