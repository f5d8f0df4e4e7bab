namespace Korrin.Units.CoreUnit;

/// What was really lost.
public readonly record struct SubtractHealthSignal(int Health);
