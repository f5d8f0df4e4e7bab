/*
 * Runs a leap attack as one sequence: a wind-up, a flight that follows the target, then either a
 * stumble or a knock-down with a combo. TargetFromTokenSkill supplies Target and starts the
 * sequence only when there is one. SkillSequence sets the pace, while the combo's damage is dealt
 * in AnimatorEventsListener, one attack for each hit event of the animations. Both use
 * _attackIndex, which is reset before the events are registered. FinalizeSkill gives back the
 * layer and the weapons that the sequence takes away at its start.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Leaps onto its target, strikes it and leaps away. If the target evades in time, the unit stumbles.
public sealed class JumpToTargetSkillModel : ActiveSkillModel
{
    /// Metres. If the target moves this far away, the leap starts early.
    public float DistanceToInterruptPreparation { get; init; } = 20;
    public required DashConfig JumpConfig { get; init; }
    public required ComboModel AttackCombo { get; init; }
    public AnimatorTriggerInfo AttacksCompleteAnimation { get; init; } = new();
    public DamageObject CompleteAttacksDamage { get; init; } = new();
    public AnimatorTriggerInfo FailJumpAnimation { get; init; } = new();

    /// When an animation of the skill raises `EnableCameraEvent`, the unit's animator raises `EnableCameraAnimatorEvent`, which can
    /// switch on a camera of the skin. The other two names switch it off in the same way, also when the skill is cancelled.
    public string EnableCameraEvent { get; init; } = "";
    public string EnableCameraAnimatorEvent { get; init; } = "";
    public string DisableCameraEvent { get; init; } = "";
    public string DisableCameraAnimatorEvent { get; init; } = "";

    public override float AttackImpact => AttackCombo.TotalDamage + JumpConfig.Damage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new JumpToTargetSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<IPlayerProvider>());
}

public sealed class JumpToTargetSkill(
    IUnit unit,
    JumpToTargetSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider
) : TargetFromTokenSkill<JumpToTargetSkillModel>(unit, model, configs, playerProvider)
{
    private const float ThreatOfPreparation = 0.5f;

    /// <summary>
    /// Index of the combo attack that the next hit event deals; it equals the number of attacks
    /// once they are used up.
    /// </summary>
    private int _attackIndex;
    private Vector3 _landingPoint;

    /// The unit is on its way to the target, so the skill ends when the target is gone.
    public override void BrainTargetChanged() => Interrupt();

    protected override Routine SkillSequence()
    {
        // OnUse has checked that there is a target. The local keeps the leap on one unit, even if
        // the token's target changes on the way.
        var target = Target!;
        var chase = new Chase(target);
        _attackIndex = 0;
        RegisterAnimatorEvents();
        Unit.UseTransparentLayer();
        Unit.Weapons?.SetWeaponsVisibility(false);
        yield return Wait.For(Prepare(target));

        var isEvaded = false;
        var start = Unit.Body.Position;
        _landingPoint = BeforeOf(chase.Position, target);
        TurnTo(target);
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                Unit.Animator.SetTrigger(Data.JumpConfig.JumpAnimation),
                share =>
                {
                    // Once set, this stays set: a target that evades for a single frame has
                    // escaped, and the landing point stays where it was in the frame before. The
                    // unit still finishes its flight to that point.
                    isEvaded |= chase.IsLost || target.HasAttribute(UnitAttributesUtility.Evading);
                    if (!isEvaded)
                        _landingPoint = BeforeOf(chase.Position, target);
                    Unit.Body.Transform.Position = Vector3.Blend(start, _landingPoint, Data.JumpConfig.JumpCurve.At(share));
                    // Goes on where Prepare ends: a share of 0 gives 0.5, 0.5 gives 0.75 and 1
                    // gives 1.
                    Unit.SetAttackThreatProgress(ThreatOfPreparation + share * (1 - ThreatOfPreparation));
                }
            )
        );
        // Comes before the branch, so that a stumble clears the threat as well as a strike.
        Unit.State.ResetThreat();
        if (isEvaded)
        {
            yield return Wait.For(StartTrigger(Data.FailJumpAnimation));
            yield break;
        }

        yield return Wait.For(KnockDown(target));
        // Only the animations differ here. The damage comes from the same list in both cases, so a
        // single animation needs one hit event for each attack, for example three events for three
        // attacks.
        if (Data.AttackCombo.UseSingleAnimation)
            yield return Wait.For(StartTrigger(Data.AttackCombo.SingleAnimation));
        else
            foreach (var attack in Data.AttackCombo.Attacks)
                yield return Wait.For(StartTrigger(attack.AttackTrigger));
        Hit(target, Data.CompleteAttacksDamage);
        yield return Wait.For(StartTrigger(Data.AttacksCompleteAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT && _attackIndex < Data.AttackCombo.Attacks.Count)
            Hit(Target, Data.AttackCombo.Attacks[_attackIndex++]);
        if (eventName == Data.DisableCameraEvent)
            Raise(Data.DisableCameraAnimatorEvent);
        if (eventName == Data.EnableCameraEvent)
            Raise(Data.EnableCameraAnimatorEvent);
    }

    protected override void OnInterrupt()
    {
        base.OnInterrupt();
        // A cancelled animation may not get as far as the event that switches the camera off.
        if (Unit.IsExist)
            Raise(Data.DisableCameraAnimatorEvent);
    }

    protected override void FinalizeSkill()
    {
        Unit.RestoreLayer();
        Unit.Weapons?.SetWeaponsVisibility(true);
        base.FinalizeSkill();
    }

    private void Raise(string animatorEvent)
    {
        if (animatorEvent != "")
            Unit.Animator.AnimatorEvent(animatorEvent);
    }

    /// Winds up and keeps looking at the target.
    private Routine Prepare(IUnit target)
    {
        var duration = Unit.Animator.SetTrigger(Data.JumpConfig.PrepareAnimation);
        // The threat rises from 0 to 0.5 over the animation. A duration of 0 skips the loop, so
        // the division below never meets it. If the target vanishes or gets too far away, the loop
        // ends early and the flight starts at once.
        for (
            var time = 0f;
            time < duration && target.IsExist && Unit.DistanceBetweenCenters(target) < Data.DistanceToInterruptPreparation;
            time += Clock.Delta
        )
        {
            Unit.SetAttackThreatProgress(time / duration * ThreatOfPreparation);
            TurnTo(target);
            yield return Wait.Frame;
        }
    }

    /// Throws the target down and drags it along.
    private Routine KnockDown(IUnit target)
    {
        // This method is no iterator itself, so the hit lands as soon as it is called, before the
        // first step of the drag.
        Hit(target, Data.JumpConfig.Damage);
        var start = target.Body.Position;
        return CoroutineExtention.StartLerp(
            Unit.Animator.SetTrigger(Data.JumpConfig.DamageAnimation),
            share =>
            {
                if (!target.IsExist)
                    return;
                // The goal is in front of the unit at the sum of both radii, where the bodies
                // touch without overlapping.
                target.Body.ForceMoveTo(
                    Vector3.Blend(start, Unit.Body.Position + Unit.Body.Forward * (Unit.Body.Radius + target.Body.Radius), share)
                );
                target.Movement.LookAtTarget(Unit.Body.Position, ignoreState: true);
            }
        );
    }

    /// <summary>
    /// Stops short of the place, on the line from the unit's present position. With radii of 0.5
    /// each and an offset of 1, a place 10 metres away gives a point 8 metres away. A place nearer
    /// than those 2 metres gives a point behind the unit.
    /// </summary>
    private Vector3 BeforeOf(Vector3 place, IUnit target) =>
        place - (place - Unit.Body.Position).Normalized * (target.Body.Radius + Unit.Body.Radius + Data.JumpConfig.JumpToTargetOffset);
}
