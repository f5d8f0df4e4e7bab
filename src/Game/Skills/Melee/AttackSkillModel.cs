namespace Korrin.Units.CoreUnit.Skills;

/// A row of blows. Heroes strike on as long as their button is pressed, others to the end.
public class AttackSkillModel : ActiveSkillModel
{
    /// The first blow brings the second.
    public bool ContinueFirstAttack { get; init; }
    /// Seconds after the last blow.
    public float FinalAttackDuration { get; init; }
    public required ComboModel Combo { get; init; }

    public override float AttackImpact => Combo.TotalDamage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container)
    {
        var configs = container.Get<IConfigProviderService>();
        if (unit.IsPlayer()) return new ActiveAttackSkill(unit, this, configs);
        return Combo.UseSingleAnimation ? new BotSingleComboAttackSkill(unit, this, configs) : new BotActiveAttackSkill(unit, this, configs);
    }
}
