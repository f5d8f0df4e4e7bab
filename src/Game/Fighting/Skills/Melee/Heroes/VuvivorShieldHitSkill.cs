namespace Korrin.Units.CoreUnit.Skills;

public sealed class VuvivorShieldHitSkillModel : ActiveSkillModel
{
    /// Its first attack is the blow.
    public required ComboModel Combo { get; init; }

    /// The dash to the target. Null: the hero starts on the spot.
    public DashConfig? Approach { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VuvivorShieldHitSkill>(unit, this);
}

/// One blow with the shield that hits all units around it.
public sealed class VuvivorShieldHitSkill(IUnit unit, VuvivorShieldHitSkillModel model, IConfigProviderService configs)
    : StrikeSkill<VuvivorShieldHitSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        yield return Wait.For(ComeNear(Data.Approach));
        yield return Wait.For(StartTrigger(Data.Combo.Attacks[0].AttackTrigger));
    }

    protected override void Strike() => Unit.CombatManager.TrySendDamage(ConstructDamage(Data.Combo.Attacks[0]));
}
