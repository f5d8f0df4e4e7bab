namespace Korrin.Units;

/// The behaviour of an enemy preset.
public sealed record EnemyBehaviourConfig : IBehaviourConfig
{
    /// The group with which it shares its attack tokens.
    public BotGroupId GroupId { get; init; } = new();

    /// Seconds of rest after a series.
    public float AttackSeriesCooldown { get; init; }
    public MovementTacticSettings? MovementTactics { get; init; }
    public EnemyBehaviourConfiguration EnemyBehaviourConfiguration { get; init; } = new();
    public IReadOnlyList<SkillsSeriesConfig> Series { get; init; } = [];
}
