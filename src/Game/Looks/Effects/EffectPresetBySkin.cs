namespace Korrin.Visuals;

public sealed record EffectPresetBySkin(CharacterSkinId? CharacterSkinId, EffectPreset? EffectPreset);
