namespace Korrin.Units.CoreUnit;

/// Marks movement states for which the unit fires a `MovementStateStartedSignal` when they are entered.
public interface IMovementState;
