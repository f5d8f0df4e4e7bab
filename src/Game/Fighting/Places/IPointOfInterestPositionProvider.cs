namespace Korrin.World;

/// The current position of a point of interest.
public interface IPointOfInterestPositionProvider
{
    /// The position of its marker.
    Vector3 Position { get; }

    /// The position without the marker's offset.
    Vector3 PurePosition => Position;
    bool IsDynamic => false;
}

public sealed class PointOfInterestStaticPositionProvider(Vector3 position) : IPointOfInterestPositionProvider
{
    public Vector3 Position => position;
}

/// Keeps the last position of an object after the object is gone.
public sealed class PointOfInterestTransformPositionProvider(Transform transform, Vector3 offset = default)
    : IPointOfInterestPositionProvider
{
    private Vector3 _last;

    public Transform Transform => transform;
    public Vector3 Position => PurePosition + offset;
    public Vector3 PurePosition => transform.IsAlive ? _last = transform.Position : _last;
    public bool IsDynamic => true;
}

/// A position that its creator moves.
public sealed class PointOfInterestDynamicPositionProvider(Vector3 position, Vector3 offset) : IPointOfInterestPositionProvider
{
    public Vector3 Position
    {
        get => PurePosition + offset;
        set => PurePosition = value;
    }

    public Vector3 PurePosition { get; private set; } = position;
    public bool IsDynamic => true;
}

/// The object of several that is nearest to a unit.
public sealed class PointOfInterestClosestPositionProvider(
    Vector3 indicatorOffset,
    Transform anchorTransform,
    IReadOnlyList<SceneObject> points
) : IPointOfInterestPositionProvider
{
    public Vector3 Position => PurePosition + indicatorOffset;
    public Vector3 PurePosition => GetCollectableClosestPosition(anchorTransform.Position);
    public bool IsDynamic => true;

    public Vector3 GetCollectableClosestPosition(Vector3 playerPosition)
    {
        var closest = Vector3.Zero;
        var best = float.MaxValue;
        foreach (var point in points)
        {
            var distance = Vector3.DistanceSquared(playerPosition, point.Transform.Position);
            if (distance < best)
            {
                closest = point.Transform.Position;
                best = distance;
            }
        }
        return closest;
    }
}
