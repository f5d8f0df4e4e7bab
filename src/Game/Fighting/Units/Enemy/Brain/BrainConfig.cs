namespace Korrin.Units;

/// The number of attackers for each target, and the order of the groups.
public interface IBotsBrainConfig
{
    int TokensLimit { get; }
    IReadOnlyList<IBotGroupConfig> GroupConfigs { get; }
    IBotGroupPriorityConfig Priority { get; }
}

public sealed record BrainConfig : IBotsBrainConfig
{
    /// The greatest number of simultaneous attackers on one target.
    public int MaxAttackers { get; init; }
    public IReadOnlyList<BotGroupConfig> BaseGroupConfigs { get; init; } = [];
    public BotGroupPriorityConfig PriorityConfig { get; init; } = new();

    int IBotsBrainConfig.TokensLimit => MaxAttackers;
    IReadOnlyList<IBotGroupConfig> IBotsBrainConfig.GroupConfigs => BaseGroupConfigs;
    IBotGroupPriorityConfig IBotsBrainConfig.Priority => PriorityConfig;
}
