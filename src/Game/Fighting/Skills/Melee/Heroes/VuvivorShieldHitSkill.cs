namespace Korrin.Units.CoreUnit.Skills;

public sealed class VuvivorShieldHitSkillModel : ActiveSkillModel
{
    /// Its first attack is the blow.
    public required ComboModel Combo { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VuvivorShieldHitSkill>(unit, this);
}

/// One blow with the shield that hits all units around it.
public sealed class VuvivorShieldHitSkill(IUnit unit, VuvivorShieldHitSkillModel model, IConfigProviderService configs)
    : StrikeSkill<VuvivorShieldHitSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence() => StartTrigger(Data.Combo.Attacks[0].AttackTrigger);

    protected override void Strike() => Unit.CombatManager.TrySendDamage(ConstructDamage(Data.Combo.Attacks[0]));
}
