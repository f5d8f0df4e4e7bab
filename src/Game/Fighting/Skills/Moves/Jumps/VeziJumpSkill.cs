/*
 * Picks the animation of a charged jump from the ground or a wall, and leaves the course of the
 * jump to the base class.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class VeziJumpSkillModel : AbstractJumpSkillModel
{
    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VeziJumpSkill>(unit, this);
}

/// The jump of a heavy hero.
public sealed class VeziJumpSkill(IUnit unit, VeziJumpSkillModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : ChargedJumpSkill<VeziJumpSkillModel>(unit, model, configs, cameraManager)
{
    /// <summary>
    /// Off the ground the hand alone decides between the two wall jumps, so isStandstill counts
    /// only on the ground.
    /// </summary>
    protected override JumpAnimationData ChooseAnimation(bool isStandstill, bool isGrounded, bool isLeftHand) =>
        isGrounded
            ? isStandstill
                ? Data.StandstillJump
                : Data.MoveJump
            : isLeftHand
                ? Data.WallLeftJump
                : Data.WallRightJump;
}
