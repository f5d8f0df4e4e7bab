namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class LootBoxSetConfig : Asset
{
    public List<LootBoxSceneRewardConfig> LootBoxSceneRewardConfigSet { get; set; } = [];

    /// The kinds of boxes that stay closed as long as their district is.
    public List<LootBoxType> LootBoxTypesLockedByDistrictLocker { get; set; } = [];
}

public sealed class LootBoxSceneRewardConfig
{
    public List<LootBoxRewardConfig> Rewards { get; set; } = [];
    public SceneId SceneId { get; set; } = null!;
}

public sealed class LootBoxRewardConfig
{
    public LootBoxType LootBoxType { get; set; }
    public IContent Reward { get; set; } = null!;
}
