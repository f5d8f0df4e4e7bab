/*
 * Finds out how a hero's vignette is to be shown, by id and, if wanted, by skin. GetPreset looks
 * up the entry first, then prefers the preset made for the skin and falls back to the entry's
 * default. A preset names the kind of vignette and carries an optional block of settings for each
 * kind.
 */
namespace Korrin.UI;

public enum CharacterVignetteType
{
    BlinkScreen,
    Material,
    Particles,
}

/// All vignettes of heroes, by name.
public sealed class CharacterVignetteSetConfig : Asset
{
    public IReadOnlyList<CharacterVignetteConfig> Vignettes { get; init; } = [];

    /// Returns null, with an error in the log, for an unknown name.
    public CharacterVignettePresetConfig? GetPreset(string id, bool hasSkinnedVfx, CharacterSkinId skinId)
    {
        // If two entries share an id, the first one in the list wins.
        if (Vignettes.FirstOrDefault(vignette => vignette.Id == id) is not { } found)
        {
            Log.Error($"SkillVignettePreset with id '{id}' not found");
            return null;
        }
        // Stays null when skins are not asked for or this skin has no preset; the default then
        // steps in.
        var own = hasSkinnedVfx ? found.SkinnedPresets.FirstOrDefault(skinned => skinned.CharacterSkinId == skinId) : null;
        return own?.Preset ?? found.DefaultPreset;
    }
}

public sealed record CharacterVignetteConfig
{
    public required string Id { get; init; }
    public required CharacterVignettePresetConfig DefaultPreset { get; init; }
    public IReadOnlyList<SkinnedCharacterVignetteConfig> SkinnedPresets { get; init; } = [];
}

public sealed record SkinnedCharacterVignetteConfig(CharacterSkinId CharacterSkinId, CharacterVignettePresetConfig Preset);

public sealed record CharacterVignettePresetConfig
{
    public CharacterVignetteType VignetteType { get; init; }
    /// <summary>
    /// These three settings may be null whatever the type says, so a reader has to check them.
    /// </summary>
    public CharacterVignetteMaterialSettings? VignetteMaterial { get; init; }
    public BlinkScreenEffectSettings? VignetteBlinkSettings { get; init; }
    public CharacterVignetteParticleSettings? VignetteParticleSettings { get; init; }
}
