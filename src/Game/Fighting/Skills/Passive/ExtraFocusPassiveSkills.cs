/*
 * Two passive skills that turn damage into skill energy for a player's unit, one from the health
 * its hits take and one from the health it loses. The first listens to a signal source outside the
 * unit and must pick out its own hits by sender; the second listens to the unit's own events. Both
 * subscribe while enabled, and play their optional effect after giving the energy.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class ExtraFocusOnHitPassiveSkillModel : PassiveSkillModel
{
    /// The energy for each HpToFocusConvertFactor points of damage.
    public float FocusScaler { get; init; } = 0.25f;
    public int HpToFocusConvertFactor { get; init; } = 10;
    public EffectPreset? Effect { get; init; }
    /// <summary>
    /// One of these attributes on a hit is enough to deny the energy.
    /// </summary>
    public IReadOnlyList<DamageAttribute> DisallowedDamageAttributes { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        new ExtraFocusOnHitPassiveSkill(this, unit, container.Get<ISignalObservable>());
}

/// The player's hero gains more energy from its blows.
public sealed class ExtraFocusOnHitPassiveSkill(ExtraFocusOnHitPassiveSkillModel model, IUnit unit, ISignalObservable signalObservable)
    : AbstractPassiveSkill<ExtraFocusOnHitPassiveSkillModel>(model, unit)
{
    protected override void EnableOnUnit() => signalObservable.Subscribe<SubtractUnitHealthSignal>(GainFocus);

    protected override void DisableOnUnit() => signalObservable.Unsubscribe<SubtractUnitHealthSignal>(GainFocus);

    private void GainFocus(SubtractUnitHealthSignal signal)
    {
        // Hits by other units arrive here too, so the sender is compared first. Hits that took no
        // health give neither energy nor effect.
        if (
            signal.Sender != Unit
            || signal.SubtractedHealth <= 0
            || !Unit.IsPlayer()
            || signal.DamageAttributes.Any(Model.DisallowedDamageAttributes.Contains)
        )
            return;
        // The division is done in float and only the final product loses its fraction. With the
        // defaults, 50 points give 0.25 * 5 = 1.25, so 1 energy; 39 points give 0.975, so 0.
        Unit.State.ReceiveSkillEnergy((int)(Model.FocusScaler * ((float)signal.SubtractedHealth / Model.HpToFocusConvertFactor)));
        if (Model.Effect is { } effect)
            Unit.Animator.Effects.CreateAndPlayEffect(effect);
    }
}

public sealed class ExtraFocusOnTakingDamagePassiveSkillModel : PassiveSkillModel
{
    /// The points of lost health that give one point of energy.
    public int HpToFocusConvertFactor { get; init; } = 10;
    public SkinnedEffectPreset? SkinnedEffect { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new ExtraFocusOnTakingDamagePassiveSkill(this, unit);
}

/// The player's hero gains more energy from the blows that it suffers.
public sealed class ExtraFocusOnTakingDamagePassiveSkill(ExtraFocusOnTakingDamagePassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<ExtraFocusOnTakingDamagePassiveSkillModel>(model, unit)
{
    protected override void EnableOnUnit() => Unit.Events.Subscribe<SubtractHealthSignal>(GainFocus);

    protected override void DisableOnUnit() => Unit.Events.Unsubscribe<SubtractHealthSignal>(GainFocus);

    private void GainFocus(SubtractHealthSignal signal)
    {
        if (signal.Health < 1 || !Unit.IsPlayer())
            return;
        // Each blow is converted by itself and nothing is carried over to the next. With the
        // default factor of 10, a loss of 30 gives 3 energy.
        Unit.State.ReceiveSkillEnergy(signal.Health / Model.HpToFocusConvertFactor);
        if (Model.SkinnedEffect is { } effect)
            Unit.Animator.Effects.PlaySkinnedEffect(effect);
    }
}
