namespace Korrin.Units;

/// How enemies share their targets when a fight has no settings of its own.
public interface IBotsConfig
{
    /// The names of all groups, for designers. The game does not read them.
    IReadOnlyList<string> GroupNames { get; }
    BrainConfig PlayerTargetBrainConfig { get; }
    BrainConfig NeutralTargetBrainConfig { get; }
}

public sealed class BotsConfig : Asset, IBotsConfig
{
    public IReadOnlyList<string> GroupNames { get; init; } = [];
    public BrainConfig PlayerTargetBrainConfig { get; init; } = new();
    public BrainConfig NeutralTargetBrainConfig { get; init; } = new();
}
