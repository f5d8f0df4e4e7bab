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
public sealed class PointOfInterestTransformPositionProvider(Transform transform, Vector3 offset = default) : IPointOfInterestPositionProvider
{
    private Vector3 _last;

    public Transform Transform => transform;
    public Vector3 Position => PurePosition + offset;
    public Vector3 PurePosition => transform.IsAlive ? _last = transform.Position : _last;
    public bool IsDynamic => true;
}
