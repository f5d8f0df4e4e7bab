namespace Korrin.Common.Metagame.Entities;

/// An outfit.
public sealed class CharacterSkin(CharacterSkinState state, ICharacterSkinConfiguration characterSkinConfiguration)
    : IHasState<CharacterSkinState>
{
    private readonly ICharacterSkinInfo _info = characterSkinConfiguration.GetCharacterSkinInfo(state.Id);

    public CharacterSkinState State => state;
    public CharacterSkinId Id => state.Id;
    public IPrice Price => _info.Price;
    public ConfigAssetId SkinAssetId => _info.SkinAssetId;
    public SpriteAssetId IconId => _info.IconId;
}
