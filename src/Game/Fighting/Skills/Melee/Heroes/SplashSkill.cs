/*
 * Plays one attack animation; at its hit event the inherited listener calls `Strike`, which shows
 * the optional effect and sends the damage. Invulnerability is switched on as the sequence starts
 * and off in `FinalizeSkill`.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class SplashSkillModel : ActiveSkillModel
{
    /// Whether the unit is invulnerable during the whole skill.
    public bool IsInvulnerable { get; init; }
    public DamageObject SplashAttack { get; init; } = new();
    public PoolableElementId? SplashEffectUnderFeetId { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SplashSkill>(unit, this);
}

/// One blow that hits all units around.
public sealed class SplashSkill(IUnit unit, SplashSkillModel model, IConfigProviderService configs)
    : StrikeSkill<SplashSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        if (Data.IsInvulnerable)
            Unit.MadeInvulnerable();
        yield return Wait.For(StartTrigger(Data.SplashAttack.AttackTrigger));
    }

    protected override void Strike()
    {
        if (Data.SplashEffectUnderFeetId is { } effect)
            Unit.Animator.Effects.ShowEffect(effect, Unit.Animator.FootPosition);
        Unit.CombatManager.TrySendDamage(ConstructDamage(Data.SplashAttack));
    }

    protected override void FinalizeSkill()
    {
        // Tests the same init-only flag as the start of the sequence, so a skill without it leaves
        // the unit's invulnerability alone.
        if (Data.IsInvulnerable)
            Unit.MadeNonInvulnerable();
        base.FinalizeSkill();
    }
}
