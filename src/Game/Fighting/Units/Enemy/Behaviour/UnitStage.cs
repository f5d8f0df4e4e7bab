namespace Korrin.Units;

/// What changes about a unit while its health is within these borders.
public sealed record UnitStage
{
    /// Shares of its health: the upper border, then the lower.
    public Vector2 HealthBorders { get; init; }
    public IdleSettings CustomMovement { get; init; } = new();
    public AnimatorTriggerInfo? EnableStageAnimation { get; init; }
    public bool WithoutAnimation { get; init; }

    /// A skill that is used once at the start of the stage.
    public ActiveSkillModel? TransitionSkill { get; init; }
    public IReadOnlyList<PassiveSkillModel> PassiveSkills { get; init; } = [];
    public UnitCounterReactionsConfig? CounterReactions { get; init; }

    /// The animations for standing and walking.
    public sealed record IdleSettings
    {
        /// Whether these settings are used; otherwise those of the unit's preset.
        public bool Enabled { get; init; }
        public int IdleSpecial { get; init; }
        public int IdleDefault { get; init; }
        public int MoveStyle { get; init; }
    }
}
