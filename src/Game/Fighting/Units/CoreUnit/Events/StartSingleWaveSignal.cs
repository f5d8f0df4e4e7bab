namespace Korrin.Units.CoreUnit;

/// Whoever waits around the player may come, once.
public sealed record StartSingleWaveSignal;
