/*
 * Lets a living victim answer a hit with the first counter reaction whose config can run.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class CounterAttackHandlerBuilder : DamageHandlerBuilder<CounterAttackHandler>;

/// Starts a counter reaction of the victim instead of a hit reaction.
public sealed class CounterAttackHandler(ICounterReactionsConfigurations configurations) : AbstractDamageHandler
{
    private readonly CounterReactionConfig[] _counterReactionsConfigs = [.. configurations.CounterReactions];

    /// <summary>
    /// InterruptAttack starts as false for each hit, so the first case needs InterruptHandler or
    /// InterruptModificatorHandler earlier in the list. The second covers a victim that is
    /// counterattacking with no running skill.
    /// </summary>
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        (args.InterruptAttack || unit.HasAttribute(CounterAttacking) && unit.CombatManager.ActiveSkills is not { HasRunningSkill: true })
        && !unit.HasAnyAttribute(DeadAttributes);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        foreach (var config in _counterReactionsConfigs)
        {
            if (!config.CanRun(unit, receivedDamage.Attributes()))
                continue;
            // Later handlers then treat the hit as not interrupting;
            // LaunchNextWhenInterruptHandler, for example, ends the chain here. If no config can
            // run, the flag keeps its value.
            args.InterruptAttack = false;
            unit.CombatManager.ReactionManager?.InterruptAll();
            unit.CombatManager.CounterReactions?.Run(config);
            unit.Events.Fire(new StartCounterReactionSignal(config.CounterReaction));
            break;
        }
        return true;
    }
}
