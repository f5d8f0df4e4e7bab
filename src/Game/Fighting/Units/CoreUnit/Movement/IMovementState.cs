namespace Korrin.Units.CoreUnit;

/// A movement state that fires a signal on the unit's event bus when it is entered.
public interface IMovementState;
