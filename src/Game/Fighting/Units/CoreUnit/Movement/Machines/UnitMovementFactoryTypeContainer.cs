namespace Korrin.Units.CoreUnit;

/// The movement settings of one kind of unit.
public sealed record UnitMovementFactoryTypeContainer
{
    public UnitId Id { get; init; } = new();
    public MovementStateMachineFactoryType FactoryType { get; init; }

    /// Null: the settings for all units of the same team.
    public ThirdPersonMovementSettings? Settings { get; init; }
}
