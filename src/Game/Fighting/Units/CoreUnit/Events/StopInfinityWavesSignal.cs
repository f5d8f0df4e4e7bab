namespace Korrin.Units.CoreUnit;

/// A fight without an end is over after all.
public sealed record StopInfinityWavesSignal;
