namespace Korrin.Common.Metagame.Configuration;

public interface ICharacterConfiguration
{
    int GetMaxLevel(CharacterId characterId);
    float GetBaseDamage(CharacterId characterId);
    IReadOnlyList<SkillId> GetDefaultSkills(CharacterId characterId);
    CharacterSkinId GetDefaultSkin(CharacterId characterId);
    IReadOnlyList<ICharacterSkinInfo> GetAllSkins(CharacterId characterId);

    /// The price that leads from the current level to the next.
    IPrice GetLevelUpPrice(CharacterId characterId, int currentLevel);
    IReadOnlyList<Stat> GetStats(CharacterId characterId, int level);
    SpriteAssetId GetCharactersListIconId(CharacterId characterId);
    bool IsExists(CharacterId characterId);
    IReadOnlyList<CharacterId> GetAllCharacters();
}
