namespace Korrin.Units.CoreUnit;

/// The unit has lost health; the number is what was really lost.
public sealed record SubtractHealthSignal(int Health);
