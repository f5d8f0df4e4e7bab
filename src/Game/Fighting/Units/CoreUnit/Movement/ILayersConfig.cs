namespace Korrin.Units.CoreUnit;

/// What units stand on and bump into.
public interface ILayersConfig
{
    Layers CollisionLayer { get; }
    Layers WalkableLayer { get; }
    Layers NotFlyableLayer { get; }
    Layers NotSyncPositionSurfacesLayer { get; }
}
