namespace Korrin.Visuals;

/// A weapon that is replaced by another one for certain skins.
public sealed class SkinnedWeaponPreset : Asset
{
    public WeaponPreset? DefaultWeaponPreset { get; init; }
    public IReadOnlyList<WeaponPresetBySkin> WeaponPresetsBySkin { get; init; } = [];

    public WeaponPreset? GetWeaponPreset(CharacterSkinId? skin) =>
        ChosenBySkin.Choose(
            WeaponPresetsBySkin,
            skin,
            static entry => entry.CharacterSkinId,
            static entry => entry.WeaponPreset,
            DefaultWeaponPreset
        );
}
