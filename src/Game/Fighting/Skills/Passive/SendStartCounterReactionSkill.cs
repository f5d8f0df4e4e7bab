/*
 * Fires one StartCounterReactionSignal with the model's reaction type through the unit's events
 * whenever the skill is enabled; it keeps no state and holds nothing on the unit, so disabling has
 * nothing to undo.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class SendStartCounterReactionSkillModel : PassiveSkillModel
{
    public CounterReactionType ReactionType { get; init; } = new();

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new SendStartCounterReactionSkill(this, unit);
}

/// Raises the signal that the unit has started a counter reaction.
public sealed class SendStartCounterReactionSkill(SendStartCounterReactionSkillModel model, IUnit unit)
    : AbstractPassiveSkill<SendStartCounterReactionSkillModel>(model, unit)
{
    protected override void EnableOnUnit() => Unit.Events.Fire(new StartCounterReactionSignal(Model.ReactionType));

    protected override void DisableOnUnit() { }
}
