/*
 * Fired on the unit's bus when its state machine enters an `IMovementState`.
 */
namespace Korrin.Units.CoreUnit;

public sealed record MovementStateStartedSignal(IMovementState MovementState);
