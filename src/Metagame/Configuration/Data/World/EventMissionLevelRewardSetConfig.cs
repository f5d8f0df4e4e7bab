/*
 * Maps the levels of an event mission to rewards.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class EventMissionLevelRewardSetConfig : Asset
{
    public List<EventMissionLevelRewardConfig> LevelRewardConfigs { get; set; } = [];

    /// The reward of levels without an entry.
    public List<IContent> DefaultReward { get; set; } = [];

    /// <summary>
    /// The level must match exactly: with entries for 1 and 3, level 2 gets DefaultReward. An entry
    /// whose list is empty gives no reward, as the default replaces just a missing one.
    /// </summary>
    public List<IContent> GetRewards(int eventMissionLevel) =>
        LevelRewardConfigs.Find(entry => entry.EventMissionLevel == eventMissionLevel)?.Rewards ?? DefaultReward;
}

public sealed class EventMissionLevelRewardConfig
{
    public int EventMissionLevel { get; set; }
    public List<IContent> Rewards { get; set; } = [];
}
