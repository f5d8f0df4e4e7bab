/*
 * Makes a unit leap at its target and deal damage through animation events. The sequence plays a
 * preparation, then a leap whose destination follows the target, then the damage animation. Strike
 * and the special hit event both go through Send, which chooses between an area hit and a hit on
 * the target alone. FinalizeSkill clears the speed and gives root motion back.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class AirStrikeModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpPrepareAnimation { get; init; } = new();

    /// The animation of the leap. It is stretched to the length of the flight.
    public AnimatorTriggerInfo JumpAnimation { get; init; } = new();
    public AnimatorTriggerInfo DamageAnimation { get; init; } = new();

    /// Metres left between the bodies.
    public float JumpToTargetOffset { get; init; }

    /// The share of the way over the share of the time.
    public Curve? JumpAcceleration { get; init; }
    public DamageObject StrikeDamage { get; init; } = new();
    public DamageObject SpecialDamage { get; init; } = new();
    public SkinnedEffectPreset? SpecialDamageEffectPreset { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<AirStrikeSkill>(unit, this);
}

/// Leaps to the target, and damages units around when it lands.
public sealed class AirStrikeSkill(IUnit unit, AirStrikeModel model, IConfigProviderService configs)
    : StrikeSkill<AirStrikeModel>(unit, model, configs)
{
    /// <summary>
    /// Where the target was last seen. If it disappears during the leap, the unit still comes down
    /// near this place.
    /// </summary>
    private Vector3 _lastTargetPosition;

    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && CanFindTarget();

    protected override Routine SkillSequence()
    {
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.WallRunning);
        _lastTargetPosition = HasTarget ? Target!.Body.Position : UnitBody.Position;
        yield return Wait.For(StartTrigger(Data.JumpPrepareAnimation));

        // The distance between the two centres on landing. Radii of 0.5 and 0.5 with an offset of
        // 0.2 give 1.2.
        var gap = UnitBody.Radius + (Target?.Body.Radius ?? 0) + Data.JumpToTargetOffset;
        yield return Wait.For(
            Unit.Leap(
                Unit.Animator.SetTrigger(Data.JumpAnimation),
                Data.JumpAcceleration,
                () =>
                {
                    if (HasTarget)
                        _lastTargetPosition = Target!.Body.Position;
                    TurnTo(Target);
                    // Steps back from the target towards the unit by the gap, on the ground plane.
                    // With the unit at X 0, the target at X 10 and a gap of 1.2, the result is X
                    // 8.8. The height stays that of the target.
                    return _lastTargetPosition - (_lastTargetPosition - UnitBody.Position).Flat.Normalized * gap;
                }
            )
        );
        Unit.Movement.DisableRootMotion = false;
        yield return Wait.For(StartTrigger(Data.DamageAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (eventName != AnimatorEventsConfig.CHECK_FOR_SPECIAL_HIT)
            return;
        // The area rule of Send applies to the special damage too, but the effect below is shown
        // on Target alone.
        Send(Data.SpecialDamage);
        if (HasTarget && Data.SpecialDamageEffectPreset is { } effect)
            Target!.Animator.Effects.CreateAndPlayEffect(Unit.Animator.Effects.ChooseEffectPreset(effect));
    }

    protected override void Strike() => Send(Data.StrikeDamage);

    protected override void FinalizeSkill()
    {
        UnitBody.Velocity = Vector3.Zero;
        // Repeated here for a sequence that did not get past the leap.
        Unit.Movement.DisableRootMotion = false;
        base.FinalizeSkill();
    }

    /// Sends the hit of the landing. A single victim gets it wherever he stands.
    private void Send(DamageObject baseDamage)
    {
        var damage = ConstructDamage(baseDamage);
        // This damage serves to find the units and to hit several of them. With three found, all
        // three get it; with one or none, Hit builds its own from baseDamage and Target gets it,
        // even if he has moved out of the area.
        var targets = Unit.CombatManager.GetPotentialTargets(damage, UnitBody.Position);
        if (targets.Count > 1)
            Unit.CombatManager.SendDamage(damage, targets);
        else
            Hit(Target, baseDamage);
    }
}
