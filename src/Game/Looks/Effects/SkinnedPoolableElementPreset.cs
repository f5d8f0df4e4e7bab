/*
 * Chooses a pooled element for a skin the way SkinnedEffectPreset chooses an effect, through
 * ChosenBySkin.Choose.
 */
namespace Korrin.Visuals;

/// A thrown thing that looks different on some skins.
public sealed class SkinnedPoolableElementPreset : Asset
{
    public PoolableElementId? DefaultPoolableElementId { get; init; }
    public IReadOnlyList<PoolableElementPresetBySkin> PoolableElementPresetsBySkin { get; init; } = [];

    /// <summary>
    /// An entry with an empty element id reaches Choose as null, just like an entry without one.
    /// </summary>
    public PoolableElementId? GetPoolableElement(CharacterSkinId? skin) =>
        ChosenBySkin.Choose(
            PoolableElementPresetsBySkin,
            skin,
            static entry => entry.CharacterSkinId,
            static entry => entry.PoolableElementId is { } id && id != "" ? id : null,
            DefaultPoolableElementId
        );
}
