/*
 * Gives the victim a configured passive skill when the hit has the configured attribute and the
 * victim passes the condition.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class AddPassiveSkillOnAttributeHandlerBuilder : DamageHandlerBuilder<AddPassiveSkillOnAttributeHandler>
{
    public required IUnitCondition AllowedUnitCondition { get; init; }
    public DamageAttribute DamageAttribute { get; init; } = new("");
    public required PassiveSkillModel PassiveSkill { get; init; }
}

/// Gives the victim a passive skill after hits with a certain attribute.
public sealed class AddPassiveSkillOnAttributeHandler(AddPassiveSkillOnAttributeHandlerBuilder settings) : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage.HasAttribute(settings.DamageAttribute) && settings.AllowedUnitCondition.IsPassed(unit);

    /// <summary>
    /// The amount of damage isn't checked, so a hit reduced to 0 still adds the skill. The hit goes
    /// on either way, also when the victim has no PassiveSkills.
    /// </summary>
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.CombatManager.PassiveSkills?.Add(settings.PassiveSkill);
        return true;
    }
}
