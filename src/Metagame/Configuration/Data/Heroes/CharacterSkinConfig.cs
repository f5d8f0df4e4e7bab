namespace Korrin.Common.Metagame.Configuration.Data;

/// An outfit.
public sealed class CharacterSkinConfig : ICharacterSkinInfo
{
    public CharacterSkinId Id { get; set; } = null!;
    public IPrice Price { get; set; } = null!;
    public ConfigAssetId SkinAssetId { get; set; } = null!;
    public SpriteAssetId IconId { get; set; } = null!;
    public SpriteAssetId RewardIconId { get; set; } = null!;
}
