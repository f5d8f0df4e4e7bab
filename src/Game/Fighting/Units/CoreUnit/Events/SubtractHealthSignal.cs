namespace Korrin.Units.CoreUnit;

/// What was really lost.
public sealed record SubtractHealthSignal(int Health);
