using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Throws an enemy at the others.
public sealed class WebThrowingEnemyBehaviour(IUnit unitInvoker, WebThrowSkillModel model, IActiveSkill skill, IUnit throwingUnit)
    : AbstractWebThrowingBehaviour(unitInvoker, model, skill)
{
    private const float StunDuration = 3;

    /// Metres below the feet where there is still ground to land on.
    private const float LandingHeight = 0.3f;

    public override Transform? ThrowingObject => throwingUnit.IsExist ? throwingUnit.Body.Transform : null;

    protected override IUnit ThrownUnit => throwingUnit;
    protected override float RotateHeight => Data.RotateHeight;
    protected override Transform TrailHolder => throwingUnit.Animator.Bones.GetBone(HumanBone.Chest);

    public override void OnSkillUse()
    {
        throwingUnit.Body.Gravity = false;
        Stun(Data.EnemyStunnTrigger);
    }

    public override void OnSkillComplete()
    {
        base.OnSkillComplete();
        if (!throwingUnit.IsExist)
            return;
        throwingUnit.Body.Gravity = true;
        throwingUnit.RestoreLayer();
    }

    public override void OnSkillInterrupt(ThrowStage stage)
    {
        OnSkillComplete();
        if (stage != ThrowStage.Pull && throwingUnit.IsExist)
            throwingUnit.CombatManager.StartReactions([new FallDownReactionData()]);
    }

    protected override void StartSwing()
    {
        throwingUnit.UseSkillLayer();
        Stun(Data.EnemyRotateLoopTrigger);
    }

    protected override void StartWindUp() => Stun(Data.EnemyRotateToThrowTrigger);

    protected override void StartFlight() => Stun(Data.EnemyFallTrigger);

    protected override void Land()
    {
        if (!throwingUnit.IsExist)
            return;
        throwingUnit.CombatManager.ReactionManager?.InterruptAll(); // the stun from the flight would keep the unit in the air
        var fall = ConstructDamage(Data.FallDamage);
        var hasGround = Ground.TryFind(throwingUnit.Body.Position, LandingHeight, LandingHeight, out _);
        fall.Reactions.Reactions.Insert(0, hasGround ? new GroundHitReactionData() : new FallDownReactionData());
        UnitInvoker.CombatManager.SendDamage(fall, [throwingUnit]);
        Splash(throwingUnit.Body.Position);
    }

    private void Stun(AnimatorTriggerInfo animation)
    {
        throwingUnit.Movement.StopMove();
        throwingUnit.CombatManager.ReactionManager?.TryStart([
            new StunnReactionData(StunDuration, animation, canNegateStunResistance: true),
        ]);
    }
}
