namespace Korrin.Units;

/// How a kind of enemy thinks.
public sealed record EnemyBehaviourConfig : IBehaviourConfig
{
    /// With whom it shares its turns.
    public BotGroupId GroupId { get; init; } = new();

    /// Seconds of rest after a series.
    public float AttackSeriesCooldown { get; init; }
    public MovementTacticSettings? MovementTactics { get; init; }

    /// What it shouts at somebody whom it can't reach.
    public IReadOnlyList<LocalizationId> Calls { get; init; } = [];
    public EnemyBehaviourConfiguration EnemyBehaviourConfiguration { get; init; } = new();
    public IReadOnlyList<SkillsSeriesConfig> Series { get; init; } = [];
}
