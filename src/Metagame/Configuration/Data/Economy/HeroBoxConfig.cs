namespace Korrin.Common.Metagame.Configuration.Data;

/// A box with a hero in it.
public sealed class HeroBoxConfig : IHeroBoxInfo
{
    public CharacterId CharacterId { get; set; } = null!;
    public LootBoxType LootBoxType { get; set; }
    public int CampaignPlusSideLevelRequired { get; set; }
    public PoolableElementId ThrowableKeyId { get; set; } = null!;

    /// The scenes where the box stands from the start, until the hero is found.
    public List<SceneId> ThrowablePrePlaceScene { get; set; } = [];
    public Vector3 ThrowablePrePlacePosition { get; set; }

    /// Metres before the player at which the box lands after a mission.
    public float PlayerForwardOffset { get; set; }
    public List<MissionEnvironmentAssetId> ExcludeMissionNames { get; set; } = [];

    IReadOnlyList<MissionEnvironmentAssetId> IHeroBoxInfo.ExcludeMissionNames => ExcludeMissionNames;
}

public sealed class HeroBoxSetConfig : ListConfigAsset<HeroBoxConfig>;
