namespace Korrin.Common.Metagame.Core;

/// A box with a hero in it.
public interface IHeroBoxInfo
{
    CharacterId CharacterId { get; }
    LootBoxType LootBoxType { get; }
    int CampaignPlusSideLevelRequired { get; }
    PoolableElementId ThrowableKeyId { get; }
    List<SceneId> ThrowablePrePlaceScene { get; }
    Vector3 ThrowablePrePlacePosition { get; }
    float PlayerForwardOffset { get; }
    IReadOnlyList<MissionEnvironmentAssetId> ExcludeMissionNames { get; }
}
