namespace Korrin.Units.CoreUnit;

/// From now on enemies come until the player is done.
public sealed record StartInfinityWavesSignal;
