namespace Korrin.Units.CoreUnit.Skills;

/// Holds on to a wall by one hand, for a while.
public sealed class WallHangingSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo StartLeftHangingAnimation { get; init; } = new();
    public AnimatorTriggerInfo StartRightHangingAnimation { get; init; } = new();

    /// Seconds.
    public float HangingTime { get; init; }

    /// Whether the stick alone jumps too.
    public bool EnableAutoJump { get; init; }

    /// The share of the animation from which on it listens.
    public float HangingAnimationScale { get; init; } = 0.3f;

    /// What leaves the wall; its button hangs on for longer.
    public ActiveSkillModel? JumpSkill { get; init; }

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WallHangingSkill>(unit, this);
}
