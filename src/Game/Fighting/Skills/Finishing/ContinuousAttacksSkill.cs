/*
 * Brings the unit to one victim by a dash or a slide and then plays a combo on it. SkillSequence
 * controls the approach and the animations, while Strike lands the blows, one for each call, and
 * counts them in _sentHits. The last blow also hits the others around and starts Push, which runs
 * in its own coroutine beside the sequence. OnUse takes the skill layer and switches gravity off,
 * and FinalizeSkill gives both back.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class ContinuousAttacksSkillModel : ActiveSkillModel
{
    public required ComboModel Combo { get; init; }

    /// Metres between the bodies from which the unit dashes.
    public float DashMinimalDistance { get; init; }
    public DashConfig? Dash { get; init; }

    /// The slide that takes the place of a dash: metres before the victim where it ends, and seconds.
    public float SlideOffset { get; init; }
    public float SlideDuration { get; init; }

    /// Metres that the last blow pushes, over the share of the victim's animation.
    public Curve? EnemyMoveCurve { get; init; }
    public AnimatorTriggerInfo HitAnimation { get; init; } = new();

    /// The last blow's hit for all others within the radius, in metres.
    public DamageObject SplashDamage { get; init; } = new();
    public float SplashRadius { get; init; }

    public override SkillManner Manner => SkillManner.Attack;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ContinuousAttacksSkill>(unit, this);
}

/// Goes up to one victim and does not stop before the last blow.
public sealed class ContinuousAttacksSkill(IUnit unit, ContinuousAttacksSkillModel model, IConfigProviderService configs)
    : StrikeSkill<ContinuousAttacksSkillModel>(unit, model, configs)
{
    private readonly CoroutineContainer _moveEnemy = new();
    private int _sentHits;
    private bool _isDashPlaying;

    private IReadOnlyList<DamageObject> Attacks => Data.Combo.Attacks;

    protected override void OnUse(ButtonState buttonState)
    {
        // SkillSequence takes Target as not null, so a use without targets has to end before the
        // sequence starts.
        if (FoundTargets.Count == 0)
        {
            Interrupt();
            return;
        }
        Unit.UseSkillLayer();
        UnitBody.Gravity = false;
        _sentHits = 0;
        base.OnUse(buttonState);
    }

    protected override Routine SkillSequence()
    {
        var victim = Target!;
        _isDashPlaying = false;
        // Clears the victim's running reactions and the waiting triggers of both units, so that
        // none of them plays into the combo.
        victim.CombatManager.ReactionManager?.InterruptAll();
        victim.Animator.Driver.ResetAllTriggers();
        Unit.Animator.Driver.ResetAllTriggers();
        yield return Wait.EndOfFrame;
        TurnTo(victim);
        yield return Wait.For(ComeNear(victim));
        // Leaves the state of the dash or slide before the attack animations begin.
        StateMachine.Exit();
        // Either one animation covers all the blows, or each attack has its own and the next waits
        // for it to end.
        if (Data.Combo.UseSingleAnimation)
            yield return Wait.For(StartTrigger(Data.Combo.SingleAnimation));
        else
            foreach (var attack in Attacks)
                yield return Wait.For(StartTrigger(attack.AttackTrigger));
    }

    protected override void Strike()
    {
        // Calls during the dash do not use up a blow, and calls after the last one do nothing.
        if (_isDashPlaying || _sentHits >= Attacks.Count)
            return;
        // The index is taken before the count goes up. With three attacks the calls use 0, 1 and
        // 2; after the third the count is 3, which marks that blow as the last.
        var hit = ConstructDamage(Attacks[_sentHits++]);
        if (_sentHits == Attacks.Count)
        {
            hit.AddAttribute(DamageAttributesUtility.ComboFinished);
            HitAround(UnitBody.Position, Data.SplashRadius, Data.SplashDamage, except: Target);
        }
        if (HasTarget && hit.HasAttribute(DamageAttributesUtility.ComboFinished))
            _moveEnemy.Start(Push(Target!));
        Hit(Target, hit);
    }

    protected override void OnInterrupt()
    {
        // Only an interruption stops the push. When the skill ends normally, FinalizeSkill leaves
        // it running, so the victim can still finish its way.
        _moveEnemy.Stop();
        base.OnInterrupt();
    }

    protected override void FinalizeSkill()
    {
        // An interrupted dash never gets to its own reset, and a flag left at true would block
        // Strike.
        _isDashPlaying = false;
        Unit.MadeNonInvulnerable();
        Unit.RestoreLayer();
        UnitBody.Gravity = true;
        base.FinalizeSkill();
    }

    private Routine ComeNear(IUnit victim)
    {
        if (Data.Dash is { } dash && Unit.DistanceBetweenColliders(victim) > Data.DashMinimalDistance)
        {
            _isDashPlaying = true;
            yield return Wait.For(DashTo(victim, dash));
            _isDashPlaying = false;
            yield break;
        }
        // Points from the victim's centre to the unit, so the slide keeps to the side the unit
        // comes from. With an offset of 0.5 and a victim's radius of 0.4 it is 0.9 metres long;
        // the unit's own radius is not counted.
        var before = (UnitBody.Position - victim.Body.Position).Normalized * (Data.SlideOffset + victim.Body.Radius);
        yield return Wait.For(
            StateMachine
                .Enter<SlideToPositionState, ITargetPositionProvider, float>(
                    new TargetPositionProvider(victim.Body.Transform).SetOffset(before),
                    Data.SlideDuration
                )
                .Play()
        );
    }

    private Routine Push(IUnit victim)
    {
        if (Data.EnemyMoveCurve is not { } curve)
            yield break;
        var start = victim.Body.Position;
        var duration = victim.Animator.Driver.GetDuration(Data.HitAnimation);
        // A duration of 0 skips the loop, so the division below never has a zero divisor.
        for (var time = 0f; time < duration && victim.IsExist; time += Clock.Delta)
        {
            // The place is worked out from the start each time, not added up, so the curve gives
            // the total distance: at 0.2 of 0.8 seconds it is read at 0.25, and a value of 1.5
            // puts the victim 1.5 metres from its start.
            victim.Body.ForceMoveTo(start + victim.Body.Forward * curve.At(time / duration));
            yield return Wait.Frame;
        }
    }
}
