namespace Korrin.Units.CoreUnit;

/// Fired to call the waiting enemies around the player once.
public sealed record StartSingleWaveSignal;
