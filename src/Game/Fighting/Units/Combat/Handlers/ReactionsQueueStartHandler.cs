namespace Korrin.Units.CoreUnit.Combat;

public sealed class ReactionsQueueStartHandlerBuilder : DamageHandlerBuilder<ReactionsQueueStartHandler>;

/// Starts the reactions that the hit defines.
public sealed class ReactionsQueueStartHandler : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage.Reactions.Reactions.Count > 0;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        if (unit.CombatManager.ReactionManager is not { } reactions)
            return false;
        // A running reaction of the same type is ended first. Otherwise its end would cancel the rest of the new sequence.
        if (reactions.GetReaction(receivedDamage.Reactions.Reactions[0].ReactionType) is { Status: SkillStatus.Running } running)
            running.Interrupt();
        reactions.TryStart(receivedDamage.Reactions.Reactions);
        return false;
    }
}
