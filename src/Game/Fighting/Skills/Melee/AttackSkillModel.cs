namespace Korrin.Units.CoreUnit.Skills;

/// A series of blows. Heroes continue as long as the button is pressed, other units always finish the series.
public class AttackSkillModel : ActiveSkillModel
{
    /// Whether the second blow follows the first without a press.
    public bool ContinueFirstAttack { get; init; }

    /// Seconds that the skill still runs after the last blow.
    public float FinalAttackDuration { get; init; }
    public required ComboModel Combo { get; init; }

    /// For enemies only: the marker on the ground where the first blow will land.
    public EffectId? Mark { get; init; }

    /// The effect on the unit while it winds up.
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
