/*
 * Listens for damage to the unit while the skill is on and sends the configured damage back to the
 * inflictor, if that is an existing unit of another team within reach and the cooldown is over.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class AnswerBackPassiveSkillModel : PassiveSkillModel
{
    public DamageObject Damage { get; init; } = new();

    /// Metres between the two units.
    public float Reach { get; init; } = 4;

    /// Seconds between two counter hits.
    public float Cooldown { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new AnswerBackPassiveSkill(this, unit);
}

/// Hits back at once when an enemy nearby hits the unit.
public sealed class AnswerBackPassiveSkill(AnswerBackPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<AnswerBackPassiveSkillModel>(model, unit)
{
    private double _readyAt;

    protected override void EnableOnUnit() => Unit.Events.Subscribe<TakeDamageSignal>(Answer);

    protected override void DisableOnUnit() => Unit.Events.Unsubscribe<TakeDamageSignal>(Answer);

    private void Answer(TakeDamageSignal signal)
    {
        if (Clock.Now < _readyAt || signal.Damage.TemporaryData.Inflictor is not { IsExist: true } sender || sender.Team == Unit.Team)
            return;
        if (Vector3.Distance(sender.Body.Position, Unit.Body.Position) > Model.Reach)
            return;
        // Set before the damage is sent, so that a hit that comes back during the sending already
        // meets the cooldown. With a cooldown of 2 at time 10, hits before 12 go unanswered.
        _readyAt = Clock.Now + Model.Cooldown;
        var damage = new DamageObject(Model.Damage);
        damage.TemporaryData.Inflictor = Unit;
        Unit.CombatManager.SendDamage(damage, [sender]);
    }
}
