/*
 * Leaves the choice to ChosenBySkin.Choose, which gets the entries, the skin and the default; the
 * two selectors tell it where an entry keeps its skin and its effect.
 */
namespace Korrin.Visuals;

/// An effect that looks different on some skins.
public sealed class SkinnedEffectPreset : Asset
{
    public EffectPreset? DefaultEffectPreset { get; init; }
    public IReadOnlyList<EffectPresetBySkin> EffectPresetsBySkin { get; init; } = [];

    public EffectPreset? GetPreset(CharacterSkinId? skin) =>
        ChosenBySkin.Choose(
            EffectPresetsBySkin,
            skin,
            static entry => entry.CharacterSkinId,
            static entry => entry.EffectPreset,
            DefaultEffectPreset
        );
}
