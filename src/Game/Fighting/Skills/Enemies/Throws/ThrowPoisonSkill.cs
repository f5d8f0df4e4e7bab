/*
 * Throws a bottle that leaves a damaging field where it breaks. The steps are those of a grenade
 * throw, with a pause between taking the bottle and the throwing animation.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// <summary>
/// PoisonContainer casts its settings to this type, so its bottles must be thrown with this model.
/// </summary>
public sealed class ThrowPoisonSkillModel : AbstractThrowSkillModel
{
    public PoisonSettings PoisonSettings { get; init; } = new();

    /// <summary>
    /// Assumes a victim that stays for all rounds: 5 damage and 4 attacks count as 20. The extra
    /// hit on entering is not included.
    /// </summary>
    public override float AttackImpact => PoisonSettings.Damage.Data.Damage * PoisonSettings.AttacksCount;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ThrowPoisonSkill>(unit, this);
}

/// Throws a bottle whose contents stay where it breaks.
public sealed class ThrowPoisonSkill(IUnit unit, ThrowPoisonSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<ThrowPoisonSkillModel>(unit, model, configs)
{
    private readonly ThrownFromHand<PoisonContainer> _bottle = new(unit, model);
    private IUnit? _target;

    protected override Routine SkillSequence()
    {
        _target = FirstTarget;
        TryInitTarget(_target);
        RegisterAnimatorEvents();
        TurnTo(_target);
        _bottle.PutAway();
        _bottle.Take();
        yield return Wait.Seconds(Data.ThrowDelay);
        yield return Wait.For(Unit.StartThreatAnimation(Data.ThrowTrigger, null));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.THROW)
            _bottle.ThrowAt(_target);
    }

    protected override void FinalizeSkill()
    {
        // Destroys a bottle that was not thrown, for example when the skill ends during the pause.
        _bottle.PutAway();
        base.FinalizeSkill();
    }
}
