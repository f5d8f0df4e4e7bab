namespace Korrin.Units.CoreUnit;

/// Whoever came when called may go.
public sealed record StopSingleWaveSignal;
