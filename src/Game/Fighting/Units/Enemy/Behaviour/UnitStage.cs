namespace Korrin.Units;

/// What changes about a unit while its health is within these borders.
public sealed record UnitStage
{
    /// Shares of its health: the upper border, then the lower.
    public Vector2 HealthBorders { get; init; }
    public IdleSettings CustomMovement { get; init; } = new();
    public AnimatorTriggerInfo? EnableStageAnimation { get; init; }
    public bool WithoutAnimation { get; init; }

    /// A skill that is used once, when the stage begins.
    public ActiveSkillModel? TransitionSkill { get; init; }
    public IReadOnlyList<PassiveSkillModel> PassiveSkills { get; init; } = [];
    public UnitCounterReactionsConfig? CounterReactions { get; init; }

    /// How it stands and walks.
    public sealed record IdleSettings
    {
        /// Whether it stands and walks as told here; else as its kind does.
        public bool Enabled { get; init; }
        public int IdleSpecial { get; init; }
        public int IdleDefault { get; init; }
        public int MoveStyle { get; init; }
    }
}
