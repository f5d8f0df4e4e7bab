namespace Korrin.Units.CoreUnit;

/// Fired when the enemies that were called once may leave.
public sealed record StopSingleWaveSignal;
