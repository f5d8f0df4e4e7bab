/*
 * Leaps to a spot just short of one target and hits it. SkillSequence runs the preparation, the
 * jump state and the damage animation in turn, and Strike deals the damage from the same JumpData.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class JumpAndHitSkillModel : ActiveSkillModel
{
    public JumpData Jump { get; init; } = new();

    public override float AttackImpact => Jump.StrikeDamage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<JumpAndHitSkill>(unit, this);
}

/// Jumps at one enemy and hits it with the body.
public sealed class JumpAndHitSkill(IUnit unit, JumpAndHitSkillModel model, IConfigProviderService configs)
    : StrikeSkill<JumpAndHitSkillModel>(unit, model, configs)
{
    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && CanFindTarget();

    protected override Routine SkillSequence()
    {
        yield return Wait.For(StartTrigger(Data.Jump.JumpPrepareTrigger));
        // The target can be gone once the preparation has played; the skill then ends without a
        // jump.
        if (!HasTarget)
            yield break;
        // Steps back by both radii: 0.5 and 0.7 put the goal 1.2 from the target's centre.
        var before = new TargetPositionProvider(Target!.Body.Transform).SetOffset(
            -UnitBody.Forward * (UnitBody.Radius + Target.Body.Radius)
        );
        yield return Wait.For(StateMachine.Enter<CurveJumpState, JumpData, ITargetPositionProvider>(Data.Jump, before).Play());
        StateMachine.Exit();
        yield return Wait.For(StartTrigger(Data.Jump.JumpDamageTrigger));
    }

    protected override void Strike() => Hit(Target, Data.Jump.StrikeDamage);
}
