namespace Korrin.Units.CoreUnit;

/// How one kind of unit moves.
public sealed record UnitMovementFactoryTypeContainer
{
    public UnitId Id { get; init; } = new();
    public MovementStateMachineFactoryType FactoryType { get; init; }

    /// How it moves; none: as everybody on its side.
    public ThirdPersonMovementSettings? Settings { get; init; }
}
