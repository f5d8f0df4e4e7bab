namespace Korrin.Units.CoreUnit.Skills;

/// Holds on to a wall by one hand, for a while.
public sealed class WallHangingSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo StartLeftHangingAnimation { get; init; } = new();
    public AnimatorTriggerInfo StartRightHangingAnimation { get; init; } = new();

    /// Seconds.
    public float HangingTime { get; init; }

    /// Whether moving the stick is enough to jump.
    public bool EnableAutoJump { get; init; }

    /// The share of the animation from which input is accepted.
    public float HangingAnimationScale { get; init; } = 0.3f;

    /// The skill that jumps off the wall. Holding its button keeps the hero on the wall.
    public ActiveSkillModel? JumpSkill { get; init; }

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WallHangingSkill>(unit, this);
}
