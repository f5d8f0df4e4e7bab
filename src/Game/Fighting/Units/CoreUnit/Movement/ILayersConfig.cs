namespace Korrin.Units.CoreUnit;

/// The layers that units stand on and collide with.
public interface ILayersConfig
{
    Layers CollisionLayer { get; }
    Layers WalkableLayer { get; }
    Layers NotFlyableLayer { get; }
    Layers NotSyncPositionSurfacesLayer { get; }
}
