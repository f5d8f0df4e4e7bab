/*
 * Finds what belongs to an outfit from its id alone: the hero, the icons and the full description.
 * It also lists the unlockers of outfits.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ICharacterSkinConfiguration
{
    IReadOnlyList<ICharacterSkinUnlockerConfig> GetAllSkinUnlockers();
    CharacterId GetCharacter(CharacterSkinId characterSkinId);
    SpriteAssetId GetIconId(CharacterSkinId characterSkinId);
    SpriteAssetId GetRewardIconId(CharacterSkinId characterSkinId);
    ICharacterSkinInfo GetCharacterSkinInfo(CharacterSkinId characterSkinId);
}

public sealed class CharacterSkinConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICharacterSkinConfiguration
{
    /// <summary>
    /// The whole list, not narrowed to one hero or outfit.
    /// </summary>
    public IReadOnlyList<ICharacterSkinUnlockerConfig> GetAllSkinUnlockers() => Config.CharacterSkinUnlockerSet.Items;

    /// <summary>
    /// Leads from an outfit back to its hero, the opposite way to GetAllSkins in
    /// CharacterConfiguration.
    /// </summary>
    public CharacterId GetCharacter(CharacterSkinId characterSkinId) => Config.GetCharacterId(characterSkinId.NotEmpty());

    /// <summary>
    /// Goes through GetCharacterSkinInfo, as does the reward icon, so the id check and the search
    /// stay in one place.
    /// </summary>
    public SpriteAssetId GetIconId(CharacterSkinId characterSkinId) => GetCharacterSkinInfo(characterSkinId).IconId;

    public SpriteAssetId GetRewardIconId(CharacterSkinId characterSkinId) => GetCharacterSkinInfo(characterSkinId).RewardIconId;

    public ICharacterSkinInfo GetCharacterSkinInfo(CharacterSkinId characterSkinId) =>
        Config.GetCharacterSkinConfig(characterSkinId.NotEmpty());
}
