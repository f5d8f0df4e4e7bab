/*
 * Ties a mission of a special occasion to its condition, its rewards and its notifications.
 * Rewards and notifications lie in assets of their own and are looked up there by level.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Configuration.Data;

/// A mission of a special occasion.
public sealed class EventMissionConfig
{
    public EventMissionId EventMissionId { get; set; } = null!;
    public bool IsEnabled { get; set; }
    public IConditionConfig? UnlockCondition { get; set; }
    public EventMissionLevelRewardSetConfig LevelRewardSetConfig { get; set; } = null!;
    public EventMissionLevelViewSetConfig EventMissionLevelViewSetConfig { get; set; } = null!;
    public ChainType ChainType { get; set; }

    /// <summary>
    /// Hands the search to the view set. Null means that the list for this outcome has no entry for
    /// the level.
    /// </summary>
    public EventMissionLevelViewConfig? FindLevelViewConfig(int eventMissionLevel, bool isSuccess) =>
        EventMissionLevelViewSetConfig.FindLevelViewConfig(eventMissionLevel, isSuccess);
}

/// What follows the last level of a chain.
public enum ChainType
{
    Infinite,
    Finite,
    InfiniteConditional,
}
