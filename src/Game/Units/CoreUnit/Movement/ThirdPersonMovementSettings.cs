namespace Korrin.Units.CoreUnit;

/// The settings of all states that a kind of unit has. It needs only those of its own machine.
public sealed class ThirdPersonMovementSettings : Asset
{
    public GroundedMovementSettings GroundedSettings { get; init; } = new();
    public GroundedAccelerationMovementSettings GroundedAccelerationSettings { get; init; } = new();
}
