/*
 * Turns a hit into lost health and, once no health is left, into the start of a death.
 * HandleDamage subtracts while the victim has health and then reads the health again: a living
 * unit passes with true, one without health goes to HandlesDeath. SubtractHealth reports the loss
 * through events, signals and metrics before the attacker gets energy. HandlesDeath takes one of
 * three ways: it leaves the death to a reaction of the hit, starts a knockdown, or requests the
 * death directly.
 */
using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class SubtractHealthHandlerBuilder : DamageHandlerBuilder<SubtractHealthHandler>;

/// Subtracts the damage from the victim's health, gives the attacker energy, reports the hit, and starts the death of units without health.
public sealed class SubtractHealthHandler(
    ICombatMessagesReceiver combatMessagesReceiver,
    IConfigProviderService configProviderService,
    IActiveEnemyProvider activeEnemyProvider,
    ISignalObserver signalObserver,
    IGameMetricWriter gameMetricWriter,
    ISkillDecoderProvider? skillDecoderProvider = null
) : AbstractDamageHandler
{
    private const float DamageForOneFocus = 10;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // A unit that is already at 0 loses nothing more and sends no signals, but the death check
        // below still runs for it.
        if (unit.Health.CurrentHp > 0)
            SubtractHealth(unit, receivedDamage);
        // False means that the death was dealt with here. True is returned for a living unit, and
        // for a dying one whose hit has a reaction with a death validator.
        return unit.Health.CurrentHp > 0 || !HandlesDeath(unit, receivedDamage);
    }

    private void SubtractHealth(IUnit unit, DamageObject damage)
    {
        var attacker = damage.TemporaryData.Inflictor;
        // Math.Round takes halves to the even number: damage of 2.5 counts as 2, and 3.5 as 4.
        var amount = (int)Math.Round((double)damage.Data.Damage);
        // Tests for a lethal hit before the subtraction: 10 health and a hit of 10 leave 0, which
        // is below 1. StartDying is therefore already set when others learn of the lost health.
        if (unit.Health.CurrentHp - amount < 1)
        {
            if (unit.IsStatic)
                signalObserver.Fire(new StaticUnitDyingSignal(unit));
            unit.State.Attributes.TryApply(StartDying);
            if (FindSkill(unit, damage) is var (killer, skill))
                gameMetricWriter.WriteMetric(new KillEnemyWithSkillsMetric(killer, skill));
        }
        var lost = unit.Health.Subtract(amount);
        unit.Events.Fire(new SubtractHealthSignal(lost));
        signalObserver.Fire(new SubtractUnitHealthSignal(unit, attacker, lost, damage.Attributes()));
        // This metric gets the unrounded damage, unlike the signals, which carry the health that
        // was really lost.
        if (FindSkill(unit, damage) is var (striker, used))
            gameMetricWriter.WriteMetric(new DamageEnemyWithSkillMetric(striker, used, damage.Data.Damage));

        if (attacker is not { IsExist: true })
            return;
        // Energy and message use the full amount of the hit, even if the victim had less health
        // left.
        GiveFocus(attacker, damage, amount);
        if (amount > 0)
            combatMessagesReceiver.BuildMessage(unit, damage.Attributes(), unit, amount, attacker);
    }

    private static void GiveFocus(IUnit attacker, DamageObject damage, int amount)
    {
        if (damage.HasAttribute(NoFocus))
            return;
        var bonus = attacker.Stats.GetStat(StatsUtility.ATTACK_POWER_HEALTH_BONUS_SCALER);
        if (damage.HasAttribute(ComboFinished))
            bonus += attacker.Stats.GetStat(StatsUtility.ATTACK_POWER_COMBO_BONUS_SCALER);
        // With 25 damage and a bonus of 0.5 this is 25 / 10 * 1.5 = 3.75, cut to 3. Without a
        // bonus, damage below 10 gives nothing.
        var energy = (int)(amount / DamageForOneFocus * (bonus + 1));
        if (energy > 0)
            attacker.State.ReceiveSkillEnergy(energy);
    }

    /// The skill that is reported to goals. Only hits on enemies count.
    private (CharacterId, SkillId)? FindSkill(IUnit unit, DamageObject damage)
    {
        if (unit.Team != UnitTeam.Enemy || damage.TemporaryData is not { Inflictor.Stats.Preset: { } attacker, Skill.Key: { } key })
            return null;
        return skillDecoderProvider?.TryGetSkillIdByModelId(attacker, key, out var skill) == true ? (new(attacker.Id), skill) : null;
    }

    private bool HandlesDeath(IUnit unit, DamageObject damage)
    {
        var combat = unit.CombatManager;
        if (!unit.IsPlayer())
        {
            // The player's skills are kept; other units lose theirs before the death begins.
            combat.ActiveSkills?.Clear();
            combat.PassiveSkills?.Clear();
        }
        unit.DeathHandler.Begin();
        // With its reactions cleared, a KnockDown hit cannot pass the next check, so it goes on to
        // the knockdown or the death request.
        if (damage.HasAttribute(KnockDown))
            damage.Reactions.Reactions.Clear();
        if (HasReactionsWithDeathValidator(unit, damage))
            return false;
        if (CanBeKnockedDown(unit, damage))
        {
            // Running reactions are interrupted first to make way for the knockdown. No death is
            // requested on this path.
            combat.ReactionManager?.InterruptAll();
            combat.StartReactions([new KnockdownReactionData()]);
        }
        else
            unit.DeathHandler.RequestDeath(false);
        PlayKillSlowMotion(unit);
        return true;
    }

    /// <summary>
    /// Looks for a reaction of the hit that has a death validator. It counts only if the unit can
    /// start reactions at all and neither the hit nor the unit rules them out.
    /// </summary>
    private static bool HasReactionsWithDeathValidator(IUnit unit, DamageObject damage)
    {
        if (
            damage.HasAttribute(IgnoreDeathValidationReactions)
            || unit.HasAttribute(DontReactToHit)
            || unit.CombatManager.ReactionManager is not { CanStartReactions: true } reactions
        )
            return false;
        return damage.Reactions.Reactions.Exists(record => reactions.GetReaction(record.ReactionType).HasDeathValidator);
    }

    /// <summary>
    /// A hit that finishes a combo is enough here, even without KnockDown. A unit that has one of
    /// the down attributes is not knocked down again.
    /// </summary>
    private static bool CanBeKnockedDown(IUnit unit, DamageObject damage) =>
        !unit.IsPlayer()
        && !unit.IsStatic
        && !unit.HasAttribute(UnitAttributesUtility.Pet)
        && !unit.HasAnyAttribute(KnockDownReactionStartHandler.DownAttributes)
        && unit.CombatManager.ReactionManager is { CanStartReactions: true }
        && (damage.HasAttribute(KnockDown) || damage.HasAttribute(ComboFinished));

    /// Slows time down when an enemy dies: at every death if the settings say so, otherwise only at the last one of a fight.
    private void PlayKillSlowMotion(IUnit unit)
    {
        if (unit.IsPlayer() || configProviderService.Get<ImpactEffectsSettings>() is not { } settings)
            return;
        if (settings.SlowMotionOnEachKill || activeEnemyProvider.ActiveEnemy.Count < 2)
            unit.Animator.Camera.SlowMotion(settings.EnemyDeadSlowMotionSettings);
    }
}
