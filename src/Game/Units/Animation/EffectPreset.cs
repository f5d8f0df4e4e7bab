namespace Korrin.Units.Animation;

/// What designers say of a visual effect.
public sealed class EffectPreset : Asset;
