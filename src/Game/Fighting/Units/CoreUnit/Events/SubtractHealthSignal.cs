namespace Korrin.Units.CoreUnit;

/// Fired when the unit has lost health. The number is the health that was really lost.
public sealed record SubtractHealthSignal(int Health);
