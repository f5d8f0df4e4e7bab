/*
 * Adds stats and the climbing and wall-running switches to a unit's layers.
 */
namespace Korrin.Units.CoreUnit;

public interface IUnitMovementSettings : ILayersConfig
{
    MovementStats Stats { get; }
    bool EnableClimbing { get; }
    bool EnableWallRunning { get; }
}
