/*
 * Answers questions about a hero by id: levels, prices, stats, skills and outfits. Hidden heroes
 * are filtered out here in IsExists and GetAllCharacters, while the other members apply no such
 * filter themselves.
 */
namespace Korrin.Common.Metagame.Configuration;

public sealed class CharacterConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICharacterConfiguration
{
    /// <summary>
    /// Takes the highest level number, not the count of rows: levels 1, 2 and 5 give 5 in any
    /// order. Max throws if the hero has no levels.
    /// </summary>
    public int GetMaxLevel(CharacterId characterId) => Get(characterId).Levels.Max(entry => entry.Level);

    public float GetBaseDamage(CharacterId characterId) => Get(characterId).BaseDamage;

    public IReadOnlyList<SkillId> GetDefaultSkills(CharacterId characterId) => Get(characterId).DefaultSkills;

    public CharacterSkinId GetDefaultSkin(CharacterId characterId) => Get(characterId).DefaultSkin;

    public IReadOnlyList<ICharacterSkinInfo> GetAllSkins(CharacterId characterId) => Config.GetCharacterSkinConfigs(characterId.NotEmpty());

    /// <summary>
    /// The price stands in the row of the level being left: to go from 3 to 4, pass 3.
    /// </summary>
    public IPrice GetLevelUpPrice(CharacterId characterId, int currentLevel) => Get(characterId).GetLevelConfig(currentLevel).LevelUpPrice;

    public IReadOnlyList<Stat> GetStats(CharacterId characterId, int level) => Get(characterId).GetLevelConfig(level).Stats;

    public SpriteAssetId GetCharactersListIconId(CharacterId characterId) => Get(characterId).CharactersListIconId;

    /// <summary>
    /// A hidden hero counts as not existing, which keeps the answer in line with GetAllCharacters.
    /// </summary>
    public bool IsExists(CharacterId characterId)
    {
        characterId.NotEmpty();
        return Config.CharacterSet.FindFirst(characterId, static (hero, id) => !hero.IsHidden && hero.Id == id) is not null;
    }

    public IReadOnlyList<CharacterId> GetAllCharacters() =>
        Config.CharacterSet.Where(hero => !hero.IsHidden).Select(hero => hero.Id).ToList();

    private CharacterConfig Get(CharacterId characterId) => Config.GetCharacterConfig(characterId.NotEmpty());
}
