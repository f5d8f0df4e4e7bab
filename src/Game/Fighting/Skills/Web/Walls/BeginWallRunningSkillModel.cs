namespace Korrin.Units.CoreUnit.Skills;

/// How a hero gets on to a wall.
public sealed class BeginWallRunningSkillModel : ActiveSkillModel
{
    /// The run goes level unless more than this of it leads up.
    public float HorizontalDirectionFactor { get; init; }

    /// Whoever runs into the wall with at least this share of the speed goes straight up.
    public float UpMovementFactor { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BeginWallRunningSkill>(unit, this);
}
