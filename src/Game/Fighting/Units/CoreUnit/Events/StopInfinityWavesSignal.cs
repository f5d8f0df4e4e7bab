namespace Korrin.Units.CoreUnit;

/// Fired to end the endless waves.
public sealed record StopInfinityWavesSignal;
