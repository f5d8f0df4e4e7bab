namespace Korrin.Common.Metagame.Core;

public interface ICharacterSkinInfo
{
    CharacterSkinId Id { get; }
    IPrice Price { get; }
    ConfigAssetId SkinAssetId { get; }
    SpriteAssetId IconId { get; }
    SpriteAssetId RewardIconId { get; }
}
