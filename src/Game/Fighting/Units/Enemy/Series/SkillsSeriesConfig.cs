namespace Korrin.Units;

/// A series of attacks.
public sealed record SkillsSeriesConfig
{
    /// The condition for the series, for example a health stage or a weapon; null: always available.
    public IUnitCondition? IsAvailable { get; init; }
    public IReadOnlyList<SkillsSeriesStepConfig> Skills { get; init; } = [];

    /// Seconds of cooldown after the series.
    public float SeriesCooldown { get; init; }
}

public sealed record SkillsSeriesStepConfig
{
    /// Seconds of preparation: least and greatest.
    public Vector2 Delay { get; init; }

    /// Metres between the bodies, nearest and farthest.
    public Vector2 UseSkillDistance { get; init; }
    public required ActiveSkillModel Skill { get; init; }

    /// Whether the next step starts without waiting for the end of this skill.
    public bool DoNotWaitForSkillEnd { get; init; }
}
