/*
 * Runs a melee combo against one target, with an optional dash before it. `OnUse` fixes the target
 * and clears `_hasStruck`; `SkillSequence` closes the distance and plays each attack, and the
 * animation events lead to `Strike` or to the bonus attack. `_hasStruck` separates the first blow
 * from later ones, so it must be cleared at each use.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Strikes one enemy with full force. Strong heroes also hit everybody around them.
public sealed class PowerStrikeSkillModel : AttackSkillModel
{
    public DashConfig? DashConfig { get; init; }

    /// Metres to the target from which on the unit dashes.
    public float MinDashDistance { get; init; }
    public BonusAttackConfig Bonus { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new PowerStrikeSkill(unit, this, container.Get<IConfigProviderService>());
}

public sealed class PowerStrikeSkill(IUnit unit, PowerStrikeSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<PowerStrikeSkillModel>(unit, model, configs)
{
    private IUnit? _target;
    private bool _hasStruck;

    /// <summary>
    /// Comes from the combo, not from the model's own `UsageRange`.
    /// </summary>
    public override Vector2 UsageRange => Data.Combo.OptimalUsageDistance;

    protected override void OnUse(ButtonState buttonState)
    {
        _target = FirstTarget;
        _hasStruck = false;
        TryInitTarget(_target);
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        TurnTo(_target);
        // The limit itself counts: with a minimum of 3 metres, a target at 3 is dashed to and one
        // at 2.9 is not.
        if (_target is not null && Data.DashConfig is { } dash && Unit.DistanceBetweenCenters(_target) >= Data.MinDashDistance)
        {
            yield return Wait.For(DashTo(_target, dash));
            StateMachine.Exit();
            // The target may have moved during the dash, so the direction is taken again.
            TurnTo(_target);
        }
        RegisterAnimatorEvents();
        foreach (var attack in Data.Combo.Attacks)
            yield return Wait.For(StartTrigger(attack.AttackTrigger));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Strike();
        else if (eventName == AnimatorEventsConfig.CHECK_FOR_SPECIAL_HIT && Data.Bonus.IsEarnedBy(Unit))
            Data.Bonus.Strike(
                Unit,
                ConstructDamage(Data.Bonus.Attack),
                static unit => unit.CombatManager.ReactionManager is not { HasActive: true }
            );
    }

    /// The first blow hits only the target. The following ones hit all units in reach.
    private void Strike()
    {
        var attacks = Data.Combo.Attacks;
        if (attacks.Count == 0)
            return;
        // Successive hit events use entries 0, 1, 1 and so on, or 0 each time when the combo has a
        // single attack.
        var attack = attacks[_hasStruck && attacks.Count > 1 ? 1 : 0];
        // On the first blow the condition stops early, so no area damage is sent. Later the area
        // damage goes first, and the target gets a direct hit only if it was not among those
        // struck, so one event does not hit it twice.
        var isTargetHit = _hasStruck && Unit.CombatManager.TrySendDamage(ConstructDamage(attack)).Contains(_target!);
        if (!isTargetHit)
            Hit(_target, attack);
        _hasStruck = true;
    }
}
