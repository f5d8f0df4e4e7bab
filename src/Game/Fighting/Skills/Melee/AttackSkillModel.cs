namespace Korrin.Units.CoreUnit.Skills;

/// A row of blows. Heroes strike on as long as their button is pressed, others to the end.
public class AttackSkillModel : ActiveSkillModel
{
    /// Whether the first blow brings the second without a press.
    public bool ContinueFirstAttack { get; init; }

    /// Seconds after the last blow.
    public float FinalAttackDuration { get; init; }
    public required ComboModel Combo { get; init; }

    /// Enemies alone: shows on the ground where the first blow will fall.
    public EffectId? Mark { get; init; }

    /// The same at the unit that winds up.
    public EffectPreset? WindUpEffect { get; init; }

    public override float AttackImpact => Combo.TotalDamage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container)
    {
        if (unit.IsPlayer())
            return container.Make<ActiveAttackSkill>(unit, this);
        return Combo.UseSingleAnimation
            ? container.Make<BotSingleComboAttackSkill>(unit, this)
            : container.Make<BotActiveAttackSkill>(unit, this);
    }
}
