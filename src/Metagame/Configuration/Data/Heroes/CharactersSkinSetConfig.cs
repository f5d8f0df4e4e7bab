using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Configuration.Data;

/// All outfits. They are found by id once `BuildIndexes` has run.
public sealed class CharactersSkinSetConfig : ListConfigAsset<CharacterSkinSetConfig>
{
    private Dictionary<CharacterSkinId, CharacterSkinConfig> _skins = [];
    private Dictionary<CharacterSkinId, CharacterId> _owners = [];
    private Dictionary<CharacterId, List<CharacterSkinConfig>> _skinsOfCharacters = [];

    public void BuildIndexes()
    {
        _skins = this.SelectMany(set => set.CharacterSkinConfigs).ToDictionary(skin => skin.Id);
        _owners = this.SelectMany(set => set.CharacterSkinConfigs, (set, skin) => (set.CharacterId, skin.Id))
            .ToDictionary(pair => pair.Id, pair => pair.CharacterId);
        _skinsOfCharacters = this.ToDictionary(set => set.CharacterId, set => set.CharacterSkinConfigs);
    }

    public bool TryGetCharacterSkinConfig(
        CharacterSkinId characterSkinId,
        [NotNullWhen(true)] out CharacterSkinConfig? characterSkinConfig
    ) => (characterSkinConfig = _skins.Find(characterSkinId)) is not null;

    public bool TryGetCharacterSkinConfigs(
        CharacterId characterId,
        [NotNullWhen(true)] out List<CharacterSkinConfig>? characterSkinConfigs
    ) => (characterSkinConfigs = _skinsOfCharacters.Find(characterId)) is not null;

    public bool TryGetCharacterId(CharacterSkinId characterSkinId, [NotNullWhen(true)] out CharacterId? characterId) =>
        (characterId = _owners.Find(characterSkinId)) is not null;
}
