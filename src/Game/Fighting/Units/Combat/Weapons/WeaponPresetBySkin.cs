/*
 * Pairs a skin with the weapon that SkinnedWeaponPreset gives it.
 */
namespace Korrin.Visuals;

public sealed record WeaponPresetBySkin(CharacterSkinId? CharacterSkinId, WeaponPreset? WeaponPreset);
