namespace Korrin.Units;

/// How many attack one target, and who first.
public interface IBotsBrainConfig
{
    int TokensLimit { get; }
    IReadOnlyList<IBotGroupConfig> GroupConfigs { get; }
    IBotGroupPriorityConfig Priority { get; }
}

public sealed record BrainConfig : IBotsBrainConfig
{
    /// How many may attack one target at once.
    public int MaxAttackers { get; init; }
    public IReadOnlyList<BotGroupConfig> BaseGroupConfigs { get; init; } = [];
    public BotGroupPriorityConfig PriorityConfig { get; init; } = new();

    int IBotsBrainConfig.TokensLimit => MaxAttackers;
    IReadOnlyList<IBotGroupConfig> IBotsBrainConfig.GroupConfigs => BaseGroupConfigs;
    IBotGroupPriorityConfig IBotsBrainConfig.Priority => PriorityConfig;
}
