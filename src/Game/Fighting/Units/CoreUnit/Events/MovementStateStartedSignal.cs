namespace Korrin.Units.CoreUnit;

public readonly record struct MovementStateStartedSignal(IMovementState MovementState);
