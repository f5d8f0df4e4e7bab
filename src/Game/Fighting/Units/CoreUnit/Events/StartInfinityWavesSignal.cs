namespace Korrin.Units.CoreUnit;

/// Fired to start endless waves of enemies.
public sealed record StartInfinityWavesSignal;
