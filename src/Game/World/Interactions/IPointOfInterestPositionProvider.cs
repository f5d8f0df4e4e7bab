namespace Korrin.World;

/// Where something worth going to is right now.
public interface IPointOfInterestPositionProvider
{
    Vector3 Position { get; }
}
