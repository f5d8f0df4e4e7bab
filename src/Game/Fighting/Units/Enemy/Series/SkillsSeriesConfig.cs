namespace Korrin.Units;

/// Blows that follow each other.
public sealed record SkillsSeriesConfig
{
    /// When the unit may use it, such as in a stage of its health or with a weapon; none: always.
    public IUnitCondition? IsAvailable { get; init; }
    public IReadOnlyList<SkillsSeriesStepConfig> Skills { get; init; } = [];

    /// Seconds of rest after it.
    public float SeriesCooldown { get; init; }
}

public sealed record SkillsSeriesStepConfig
{
    /// Seconds of winding up, least and most.
    public Vector2 Delay { get; init; }

    /// Metres between the bodies, nearest and farthest.
    public Vector2 UseSkillDistance { get; init; }
    public required ActiveSkillModel Skill { get; init; }

    /// Whether the next step begins at once.
    public bool DoNotWaitForSkillEnd { get; init; }
}
