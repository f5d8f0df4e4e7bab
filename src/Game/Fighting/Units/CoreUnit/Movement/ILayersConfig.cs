namespace Korrin.Units.CoreUnit;

/// The layers that units stand on and collide with.
public interface ILayersConfig
{
    Layers CollisionLayer { get; }
    Layers WalkableLayer { get; }

    /// The walls and floors for units in the air.
    Layers NotFlyableLayer { get; }

    /// The surfaces that do not carry a unit along when they move.
    Layers NotSyncPositionSurfacesLayer { get; }
}
