/*
 * Answers movement queries from a unit's stats and the layer configuration. The climbing and
 * wall-running switches read the stats at each access, while the layers are read once at
 * construction.
 */
namespace Korrin.Units.CoreUnit;

public sealed class UnitMovementSettings(MovementStats stats, ILayersConfig layers) : IUnitMovementSettings
{
    public MovementStats Stats => stats;
    public bool EnableClimbing => stats.EnableWallClimbing;
    public bool EnableWallRunning => stats.EnableWallRunning;
    public Layers CollisionLayer { get; } = layers.CollisionLayer;
    public Layers WalkableLayer { get; } = layers.WalkableLayer;
    public Layers NotFlyableLayer { get; } = layers.NotFlyableLayer;
    public Layers NotSyncPositionSurfacesLayer { get; } = layers.NotSyncPositionSurfacesLayer;
}
