namespace Korrin.World;

/// Where something worth going to is right now.
public interface IPointOfInterestPositionProvider
{
    /// Where its mark goes.
    Vector3 Position { get; }

    /// The place itself.
    Vector3 PurePosition => Position;
    bool IsDynamic => false;
}

public sealed class PointOfInterestStaticPositionProvider(Vector3 position) : IPointOfInterestPositionProvider
{
    public Vector3 Position => position;
}

/// Stays where the object was last when that is gone.
public sealed class PointOfInterestTransformPositionProvider(Transform transform, Vector3 offset = default)
    : IPointOfInterestPositionProvider
{
    private Vector3 _last;

    public Transform Transform => transform;
    public Vector3 Position => PurePosition + offset;
    public Vector3 PurePosition => transform.IsAlive ? _last = transform.Position : _last;
    public bool IsDynamic => true;
}

/// A place that whoever made it moves.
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

/// The nearest of several things, seen from somebody.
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
