using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Session.Tutorial;

/// All lessons of the game.
public sealed class TutorialConfiguration : Asset
{
    /// Lessons in windows.
    public required MetaTutorialConfiguration Meta { get; init; }

    /// Lessons in the world.
    public required SkillTutorialConfiguration Skills { get; init; }
}

/// Lessons in the use of windows, the most important first.
public sealed class MetaTutorialConfiguration : Asset
{
    public IReadOnlyList<TutorialSequence> TutorialSequences { get; init; } = [];

    public sealed record TutorialSequence
    {
        public required TutorialSequenceId Id { get; init; }

        /// The lesson begins while all of these hold.
        public IReadOnlyList<IConditionConfig> ActivationConditions { get; init; } = [];

        /// The lesson is completed for good once all of these hold, whether or not the player followed the arrow.
        public IReadOnlyList<IConditionConfig> CompleteConditions { get; init; } = [];

        /// The steps. If several could be shown, the last one is.
        public required IReadOnlyList<TutorialStep> Steps { get; init; }
    }

    public sealed record TutorialStep
    {
        public IReadOnlyList<IConditionConfig> ActivationConditions { get; init; } = [];

        /// The step is shown until all of these hold; without any it is never shown.
        public required IReadOnlyList<IConditionConfig> CompletionConditions { get; init; }
        public required TutorialTargetObjectTag HighlightObject { get; init; }
        public TutorialArrowPosition ArrowPosition { get; init; }

        /// Which of several targets is meant: a skill, a gadget or a place in a list.
        public string StringParameter { get; init; } = "";

        /// Darkens everything except the target.
        public bool IsPointActive { get; init; }
    }
}
