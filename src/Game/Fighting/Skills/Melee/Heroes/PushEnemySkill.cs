/*
 * Plays the animation that belongs to its damage object, and Strike deals that damage to the found
 * targets.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class PushEnemySkillModel : ActiveSkillModel
{
    public DamageObject Damage { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<PushEnemySkill>(unit, this);
}

/// Pushes away all targets that were found.
public sealed class PushEnemySkill(IUnit unit, PushEnemySkillModel model, IConfigProviderService configs)
    : StrikeSkill<PushEnemySkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence() => StartTrigger(Data.Damage.AttackTrigger);

    /// <summary>
    /// The whole list gets one damage object in a single call, whichever unit is the current
    /// target.
    /// </summary>
    protected override void Strike() => Unit.CombatManager.SendDamage(ConstructDamage(Data.Damage), FoundTargets);
}
