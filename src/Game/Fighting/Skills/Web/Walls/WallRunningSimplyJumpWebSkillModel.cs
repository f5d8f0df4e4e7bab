namespace Korrin.Units.CoreUnit.Skills;

/// A pull of two floors up, and on along the wall.
public sealed class WallRunningSimplyJumpWebSkillModel : AbstractWallWebJumpModel
{
    /// Metres above the goal at which the start aims.
    public float MinimalHeightOverTargetPoint { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WallRunningSimplyJumpWebSkill>(unit, this);
}
