namespace Korrin.Units.CoreUnit.Skills;

/// How a hero gets on to a wall.
public sealed class BeginWallRunningSkillModel : ActiveSkillModel
{
    /// The share of the run that must lead up; with less it goes level.
    public float HorizontalDirectionFactor { get; init; }

    /// The share of the speed into the wall from which on the run goes straight up.
    public float UpMovementFactor { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BeginWallRunningSkill>(unit, this);
}
