namespace Korrin.Units.Animation;

/// An effect and the part of the skin that it sits on.
public sealed record AdditionalEffectPreset(EffectPreset EffectPreset, Transform Root);
