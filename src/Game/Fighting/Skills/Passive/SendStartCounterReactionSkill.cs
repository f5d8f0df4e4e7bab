namespace Korrin.Units.CoreUnit.Skills;

public sealed class SendStartCounterReactionSkillModel : PassiveSkillModel
{
    public CounterReactionType ReactionType { get; init; } = new();

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new SendStartCounterReactionSkill(this, unit);
}

/// Tells the unit's other skills that it answers a hit.
public sealed class SendStartCounterReactionSkill(SendStartCounterReactionSkillModel model, IUnit unit)
    : AbstractPassiveSkill<SendStartCounterReactionSkillModel>(model, unit)
{
    protected override void EnableOnUnit() => Unit.Events.Fire(new StartCounterReactionSignal(Model.ReactionType));

    protected override void DisableOnUnit() { }
}
