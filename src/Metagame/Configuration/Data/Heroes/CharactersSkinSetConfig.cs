using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Configuration.Data;

/// All outfits. Found by id once BuildIndexes has run.
public sealed class CharactersSkinSetConfig : ListConfigAsset<CharacterSkinSetConfig>
{
    private Dictionary<CharacterSkinId, CharacterSkinConfig> _skins = [];
    private Dictionary<CharacterSkinId, CharacterId> _owners = [];
    private Dictionary<CharacterId, List<CharacterSkinConfig>> _skinsOfCharacters = [];

    public void BuildIndexes()
    {
        _skins = this.SelectMany(set => set.CharacterSkinConfigs).ToDictionary(skin => skin.Id);
        _owners = this.SelectMany(set => set.CharacterSkinConfigs, (set, skin) => (set.CharacterId, skin.Id)).ToDictionary(pair => pair.Id, pair => pair.CharacterId);
        _skinsOfCharacters = this.ToDictionary(set => set.CharacterId, set => set.CharacterSkinConfigs);
    }

    public bool TryGetCharacterSkinConfig(CharacterSkinId characterSkinId, [NotNullWhen(true)] out CharacterSkinConfig? characterSkinConfig) =>
        _skins.TryGetValue(characterSkinId, out characterSkinConfig);

    public bool TryGetCharacterSkinConfigs(CharacterId characterId, [NotNullWhen(true)] out List<CharacterSkinConfig>? characterSkinConfigs) =>
        _skinsOfCharacters.TryGetValue(characterId, out characterSkinConfigs);

    public bool TryGetCharacterId(CharacterSkinId characterSkinId, [NotNullWhen(true)] out CharacterId? characterId) =>
        _owners.TryGetValue(characterSkinId, out characterId);
}
