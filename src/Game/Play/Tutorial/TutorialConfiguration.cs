using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Session.Tutorial;

/// All that the player is shown once.
public sealed class TutorialConfiguration : Asset
{
    /// In windows.
    public required MetaTutorialConfiguration Meta { get; init; }

    /// In the world.
    public required SkillTutorialConfiguration Skills { get; init; }
}

/// Lessons in the use of windows, the most important first.
public sealed class MetaTutorialConfiguration : Asset
{
    public IReadOnlyList<TutorialSequence> TutorialSequences { get; init; } = [];

    public sealed record TutorialSequence
    {
        public required TutorialSequenceId Id { get; init; }

        /// All of them, now.
        public IReadOnlyList<IConditionConfig> ActivationConditions { get; init; } = [];

        /// All of them, once: the player has done it, led or not.
        public IReadOnlyList<IConditionConfig> CompleteConditions { get; init; } = [];

        /// Of several that could be shown the last one is.
        public required IReadOnlyList<TutorialStep> Steps { get; init; }
    }

    public sealed record TutorialStep
    {
        public IReadOnlyList<IConditionConfig> ActivationConditions { get; init; } = [];

        /// Without any it is never shown.
        public required IReadOnlyList<IConditionConfig> CompletionConditions { get; init; }
        public required TutorialTargetObjectTag HighlightObject { get; init; }
        public TutorialArrowPosition ArrowPosition { get; init; }

        /// Which one of many: a skill, a gadget, a place in a list.
        public string StringParameter { get; init; } = "";

        /// All but the target goes dark.
        public bool IsPointActive { get; init; }
    }
}
