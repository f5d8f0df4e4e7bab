/*
 * Swaps the wall-running attributes around the inherited web jump. OnUse applies WallRunningJump
 * before the base takes over, SkillSequence applies WallRunning once the base sequence has ended,
 * and FinalizeSkill removes WallRunningJump again. The two velocity overrides shape the movement
 * in between.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Pulls the hero up the wall, where the run goes on.
public sealed class WallRunningSimplyJumpWebSkill(
    IUnit unit,
    WallRunningSimplyJumpWebSkillModel data,
    IConfigProviderService configProviderService,
    IWebSpawner webSpawner
) : AbstractWallWebJump<WallRunningSimplyJumpWebSkillModel>(unit, data, configProviderService, webSpawner)
{
    protected override void OnUse(ButtonState buttonState)
    {
        Unit.State.Attributes.TryApply(WallRunningJump);
        base.OnUse(buttonState);
    }

    protected override Routine SkillSequence()
    {
        yield return Wait.For(base.SkillSequence());
        Unit.State.Attributes.TryApply(WallRunning);
    }

    protected override void FinalizeSkill()
    {
        Unit.State.Attributes.TryRemove(WallRunningJump);
        base.FinalizeSkill();
    }

    /// <summary>
    /// Only the height difference counts: with the goal 6 m above the body and a margin of 1, the
    /// force is the one for a rise of 7 m.
    /// </summary>
    protected override Vector3 GetImpulseVelocity() =>
        Vector3.Up * GetForceForReachHeight(Goal.Y - UnitBody.Position.Y + Data.MinimalHeightOverTargetPoint);

    protected override Vector3 KeepToWall(Vector3 velocity) => velocity.Without(WallNormal);
}
