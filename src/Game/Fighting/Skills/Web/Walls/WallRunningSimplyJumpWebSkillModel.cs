namespace Korrin.Units.CoreUnit.Skills;

/// Two floors up, and on along the wall.
public sealed class WallRunningSimplyJumpWebSkillModel : AbstractWallWebJumpModel
{
    /// So much higher the start aims, in metres.
    public float MinimalHeightOverTargetPoint { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WallRunningSimplyJumpWebSkill>(unit, this);
}
