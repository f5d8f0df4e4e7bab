namespace Korrin.Units.CoreUnit.Skills;

/// Pulls the hero two floors up. The wall run then continues.
public sealed class WallRunningSimplyJumpWebSkillModel : AbstractWallWebJumpModel
{
    /// Metres above the goal that the initial speed is calculated for.
    public float MinimalHeightOverTargetPoint { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WallRunningSimplyJumpWebSkill>(unit, this);
}
