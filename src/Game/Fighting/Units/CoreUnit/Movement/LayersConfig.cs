/*
 * Holds the layers as an asset whose values can be set only during initialisation.
 */
namespace Korrin.Units.CoreUnit;

public sealed class LayersConfig : Asset, ILayersConfig
{
    public Layers CollisionLayer { get; init; }
    public Layers WalkableLayer { get; init; }
    public Layers NotFlyableLayer { get; init; }
    public Layers NotSyncPositionSurfacesLayer { get; init; }
}
