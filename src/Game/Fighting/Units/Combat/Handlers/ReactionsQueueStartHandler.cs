namespace Korrin.Units.CoreUnit.Combat;

public sealed class ReactionsQueueStartHandlerBuilder : DamageHandlerBuilder<ReactionsQueueStartHandler>;

/// Starts what designers have planned for the victim.
public sealed class ReactionsQueueStartHandler : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage.Reactions.Reactions.Count > 0;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        if (unit.CombatManager.ReactionManager is not { } reactions)
            return false;
        // A reaction that runs already is ended first: its own end would take the rest of the new sequence with it.
        if (reactions.GetReaction(receivedDamage.Reactions.Reactions[0].ReactionType) is { Status: SkillStatus.Running } running)
            running.Interrupt();
        reactions.TryStart(receivedDamage.Reactions.Reactions);
        return false;
    }
}
