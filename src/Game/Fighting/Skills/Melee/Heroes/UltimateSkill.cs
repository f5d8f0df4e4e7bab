/*
 * Plays all attacks of a combo in turn within one run of the skill. `SkillSequence` moves
 * `_currentAttackIndex` forward while the animator listener reads it to pick the damage for a hit
 * event, so both depend on that field. `_target` is kept from use until finalizing, to tell the
 * main victim from the others.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class UltimateSkillModel : ActiveSkillModel
{
    public ComboModel? Combo { get; init; }

    /// The share of its damage that all but the target get.
    public float OthersShare { get; init; } = 1;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<UltimateSkill>(unit, this);
}

/// A whole combo from a single press. It hits all units nearby.
public sealed class UltimateSkill(IUnit unit, UltimateSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<UltimateSkillModel>(unit, model, configs)
{
    private int _currentAttackIndex;
    private IUnit? _target;

    private IReadOnlyList<DamageObject> Attacks => Data.Combo?.Attacks ?? [];

    /// <summary>
    /// A missing combo counts as an empty list, and either makes the skill unavailable.
    /// </summary>
    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && Attacks.Count > 0;

    protected override void OnUse(ButtonState buttonState)
    {
        _target = FirstTarget;
        TryInitTarget(Unit);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        // The index moves on only when the wait for the animation is over, so several hit events
        // in one animation use the same attack.
        for (_currentAttackIndex = 0; _currentAttackIndex < Attacks.Count; _currentAttackIndex++)
            yield return Wait.For(StartTrigger(Attacks[_currentAttackIndex].AttackTrigger));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // After the loop the index equals the count, so a late event is dropped instead of reading
        // past the list.
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT || _currentAttackIndex >= Attacks.Count)
            return;
        var damage = ConstructDamage(Attacks[_currentAttackIndex]);
        if (_currentAttackIndex == Attacks.Count - 1)
            damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        HitAll(Unit.CombatManager.GetPotentialTargets(damage, UnitBody.Position), damage, _target, Data.OthersShare);
        Unit.CombatManager.BreakThings(damage, UnitBody.Position);
    }

    protected override void FinalizeSkill()
    {
        _target = null;
        base.FinalizeSkill();
    }
}
