/*
 * Plays one animation for the whole combo and answers its CHECK_FOR_HIT events with the attacks of
 * the list in order. SkillSequence resets the counter before it registers for events, and
 * FinalizeSkill hides the mark.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Strikes all blows of its combo in one animation.
public sealed class BotSingleComboAttackSkill(
    IUnit unit,
    AttackSkillModel model,
    IConfigProviderService configs,
    EffectsPoolsManger effects
) : AbstractActiveSkill<AttackSkillModel>(unit, model, configs)
{
    private readonly DangerMark _mark = new(effects);
    private int _nextAttack;
    private bool _isStruck;

    public override Vector2 UsageRange => Data.Combo.OptimalUsageDistance;

    protected override Routine SkillSequence()
    {
        _nextAttack = 0;
        _isStruck = false;
        RegisterAnimatorEvents();
        TurnToEnemy();
        if (Data.Mark is { } mark)
            _mark.Announce(Unit, Data.Combo.Attacks[0], Data.Combo.SingleAnimation, mark);
        // The callback tells the threat animation whether a first blow has been struck.
        yield return Wait.For(Unit.StartThreatAnimation(Data.Combo.SingleAnimation, () => _isStruck));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // Surplus hit events are dropped, which keeps the index in range.
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT || _nextAttack >= Data.Combo.Attacks.Count)
            return;
        var attack = Data.Combo.Attacks[_nextAttack++];
        var damage = Data.Mark is null ? ConstructDamage(attack) : ConstructMarkedDamage(attack);
        // The counter has already moved on: with 3 attacks it is 3 at the third blow, the only one
        // marked.
        if (_nextAttack == Data.Combo.Attacks.Count)
            damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        Unit.CombatManager.TrySendDamage(damage);
        _isStruck = true;
    }

    protected override void FinalizeSkill()
    {
        _mark.Hide();
        base.FinalizeSkill();
    }
}
