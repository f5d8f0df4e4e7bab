namespace Korrin.Units.CoreUnit;

/// A state that tells the unit's bus when it begins.
public interface IMovementState;
