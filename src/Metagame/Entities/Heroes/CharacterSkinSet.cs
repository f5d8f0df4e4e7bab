namespace Korrin.Common.Metagame.Entities;

/// The outfits that the player owns, and those still to be had.
public sealed class CharacterSkinSet(
    CharacterSkinSetState state,
    ICharacterSkinFactory characterSkinFactory,
    ICharacterConfiguration characterConfiguration,
    ICharacterSkinConfiguration characterSkinConfiguration
)
{
    public IReadOnlyList<CharacterSkin> Skins => [.. state.Skins.Select(characterSkinFactory.Create)];

    /// An outfit, whether owned or not.
    public CharacterSkin GetSkin(CharacterSkinId characterSkinId) => characterSkinFactory.Create(characterSkinId);

    public CharacterSkin? FindSkin(CharacterSkinId characterSkinId) => HasSkin(characterSkinId) ? GetSkin(characterSkinId) : null;

    public bool HasSkin(CharacterSkinId characterSkinId) => state.Skins.Exists(skin => skin.Id == characterSkinId.NotEmpty());

    public bool CanSelectSkin(CharacterSkinId characterSkinId) => HasSkin(characterSkinId);

    public IReadOnlyList<CharacterSkin> GetObtainedSkins(CharacterId characterId) =>
        [.. state.Skins.Where(skin => characterSkinConfiguration.GetCharacter(skin.Id) == characterId).Select(characterSkinFactory.Create)];

    public IReadOnlyList<CharacterSkin> GetNotObtainedSkins(CharacterId characterId) =>
        [
            .. characterConfiguration
                .GetAllSkins(characterId)
                .Where(skin => !HasSkin(skin.Id))
                .Select(skin => characterSkinFactory.Create(skin.Id)),
        ];

    public CharacterSkin AddSkin(CharacterSkinId characterSkinId)
    {
        if (FindSkin(characterSkinId) is { } owned)
            return owned;
        var skin = GetSkin(characterSkinId);
        state.Skins.Add(skin.State);
        return skin;
    }
}
