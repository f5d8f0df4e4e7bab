namespace Korrin.Units.CoreUnit.Skills;

/// The start of a wall run.
public sealed class BeginWallRunningSkillModel : ActiveSkillModel
{
    /// The least upward share of the direction. Below it the hero runs horizontally.
    public float HorizontalDirectionFactor { get; init; }

    /// The share of the speed towards the wall from which the hero runs straight up.
    public float UpMovementFactor { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BeginWallRunningSkill>(unit, this);
}
