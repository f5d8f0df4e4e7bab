namespace Korrin.Units.Animation;

/// A named set of effects.
public sealed record AdditionalEffectsSettingsContainer(
    string AdditionalEffectId,
    IReadOnlyList<AdditionalEffectPreset> AdditionalEffectPresets
);
