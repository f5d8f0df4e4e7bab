/*
 * Runs an air combo on the first found target. SkillSequence launches the target, raises both
 * units, then repeats StrikeOnce while _hold keeps the target in front of the hero, and ends with
 * Land or Hover. Meanwhile TryContinue records presses, and hit events reach SendDamage, which
 * counts the hits and calls ThrowDown for the last one. These paths meet in the shared indexes and
 * flags, which OnUse resets before the sequence starts. FinalizeSkill restores both units,
 * wherever the sequence stopped.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Throws an enemy into the air and follows, strikes as long as the player keeps pressing, and throws the enemy down.
public sealed class AirLauncherAttackSkill(IUnit unit, AirLauncherAttackSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<AirLauncherAttackSkillModel>(unit, model, configs)
{
    /// Seconds after the end of the jump animation until the way up is cancelled.
    private const float LongestJump = 2;
    private static readonly UnitAttribute[] InAirAttributes = [UnitAttributesUtility.InAir];
    /// <summary>
    /// Covers the attributes that the sequence gives the hero in its different phases, so
    /// FinalizeSkill can remove them without knowing which phase was reached.
    /// </summary>
    private static readonly UnitAttribute[] FlyingUpAttributes =
    [
        UnitAttributesUtility.InAir,
        UnitAttributesUtility.FlyingUp,
        UnitAttributesUtility.PreparingToJump,
    ];

    private readonly CoroutineContainer _hold = new();
    private IUnit? _selectedTarget;

    /// The number of hits sent, and the number of blows started.
    private int _currentAttackIndex;
    private int _nextAnimationIndex;
    private bool _continueAttack;

    /// Whether the target has died and only the finishing blow is left.
    private bool _isFinalized;
    /// <summary>
    /// Ends the loop of blows in SkillSequence; set by ThrowDown or by StrikeOnce when no further
    /// blow is due.
    /// </summary>
    private bool _isFinalAttack;

    private IReadOnlyList<DamageObject> Attacks => Data.AttackCombo.Attacks;
    private bool HasNextAttacks =>
        !_isFinalized && _currentAttackIndex < Attacks.Count && _nextAnimationIndex < Data.AttackAnimations.Count;
    /// <summary>
    /// A target that no longer exists counts as dead.
    /// </summary>
    private bool IsTargetDead =>
        _selectedTarget is not { IsExist: true } || _selectedTarget.HasAnyAttribute(UnitAttributesUtility.DeadAttributes);
    /// <summary>
    /// The configured distance applies only if it keeps the bodies apart: radii 0.5 and 0.4 with a
    /// setting of 0.6 give 0.9. Needs a selected target.
    /// </summary>
    private float Distance => MathF.Max(Unit.Body.Radius + _selectedTarget!.Body.Radius, Data.DistanceBetweenUnits);

    /// Counts as used only from the final throw on.
    public override bool IsUsed() => _isFinalAttack;

    public override bool TryContinue(ButtonState btnState)
    {
        // The index is the number of hits already sent, so a listed 2 accepts a press after the
        // second hit and before the third. Once a press is accepted, later ones return true until
        // the next blow starts.
        if (
            btnState is ButtonState.Press or ButtonState.Release
            && HasNextAttacks
            && Data.AvailableForContinueAttackIndexes.Contains(_currentAttackIndex)
        )
            _continueAttack = true;
        return _continueAttack;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        if (FoundTargets.Count == 0)
        {
            Interrupt();
            return;
        }
        _selectedTarget = FoundTargets[0];
        _currentAttackIndex = 0;
        _nextAnimationIndex = 0;
        _continueAttack = false;
        _isFinalized = false;
        _isFinalAttack = false;
        TryInitTarget(_selectedTarget);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        var target = _selectedTarget!;
        TurnTo(target);
        target.CombatManager.ReactionManager?.InterruptAll(); // a knockdown would throw the target on, high enough to die of the fall
        target.CombatManager.StartReactions([
            new SetGravityReactionData { TemporaryAttributes = InAirAttributes },
            new WaitForSecondsReactionData { Duration = 1, TemporaryAttributes = InAirAttributes },
        ]);
        target.State.Attributes.TryApply(UnitAttributesUtility.RestoreUnitLayerOnGroundHit);
        target.UseSkillLayer();
        Unit.UseSkillLayer();
        Unit.State.Attributes.TryApply(UnitAttributesUtility.PreparingToJump);
        yield return Wait.For(StartTrigger(Data.JumpPrepareAnimation));

        Unit.State.Attributes.TryRemove(UnitAttributesUtility.PreparingToJump);
        Unit.State.Attributes.TryApply([UnitAttributesUtility.FlyingUp, UnitAttributesUtility.InAir]);
        Unit.MadeInvulnerable();
        target.Animator.SetTrigger(Data.LaunchedAnimation);
        // The trigger is set while the argument is evaluated, so the jump animation starts before
        // the rise and its duration sets the pace.
        yield return Wait.For(RiseWith(target, Unit.Animator.SetTrigger(Data.JumpAnimation)));
        Unit.MadeNonInvulnerable();
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.FlyingUp);

        _hold.Start(HoldInFront(target));
        // The first blow needs no press. Another follows if one was requested, or if the target
        // died and the finishing blow is still due.
        do yield return Wait.For(StrikeOnce());
        while (!_isFinalAttack && (_continueAttack || _isFinalized));
        _hold.Stop();
        yield return Wait.For(IsNearFloor() ? Land() : Hover());
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            SendDamage();
    }

    protected override void FinalizeSkill()
    {
        // Must come before LetFall, which clears the target that HoldInFront needs for Distance.
        _hold.Stop();
        _isFinalAttack = false;
        Unit.State.Attributes.TryRemove(FlyingUpAttributes);
        Unit.RestoreLayer();
        Unit.Body.Gravity = true;
        Unit.Movement.DisableRootMotion = false;
        Unit.MadeNonInvulnerable();
        // Hover changes the animation speed and CanBeInterrupted, and can be left at any frame, so
        // both are reset here.
        Unit.Animator.Driver.Speed = 1;
        LetFall();
        CanBeInterrupted = false;
        base.FinalizeSkill();
    }

    /// Lets a victim fall that was not thrown down, because the blows ended early or did no damage.
    private void LetFall()
    {
        var target = _selectedTarget;
        _selectedTarget = null;
        if (target is not { IsExist: true })
            return;
        target.RestoreLayer();
        // Gravity is already on if the reactions from ThrowDown have switched it on; a second fall
        // would then disturb the first.
        if (target.Body.Gravity)
            return;
        target.Body.Gravity = true;
        target.CombatManager.StartReactions([new FallDownReactionData()]);
    }

    private Routine RiseWith(IUnit target, float duration)
    {
        Unit.Body.Gravity = false;
        var start = Unit.Body.Position;
        var targetStart = target.Body.Position;
        var progress = 0f;
        // Ends when the curve reaches 1. A curve that stays below 1 is cut off by time: a 0.8 s
        // animation stops the rise after 2.8 s.
        for (var time = 0f; progress < 1 && time < duration + LongestJump && target.IsExist; time += Clock.Delta)
        {
            yield return Wait.Frame;
            // The curve is read by share of the animation: 0.4 s of 0.8 s reads it at 0.5. Without
            // a duration its end is used at once.
            progress = Data.JumpCurve.At(duration > 0 ? MathF.Min(time / duration, 1) : 1);
            target.Body.ForceMoveTo(Vector3.Blend(targetStart, targetStart + Vector3.Up * Data.LaunchHeight, progress));
            // The hero heads for a point beside the target, on the side where the hero already is,
            // so both arrive at striking distance.
            Unit.Body.ForceMoveTo(
                Vector3.Blend(
                    start,
                    target.Body.Position + (Unit.Body.Position - target.Body.Position).Flat.Normalized * Distance,
                    progress
                )
            );
        }
    }

    private Routine HoldInFront(IUnit target)
    {
        while (IsRunning && target.IsExist)
        {
            var place = Unit.Body.Position + Unit.Body.Forward * Distance;
            // Only the horizontal place follows the hero; the target keeps its own height.
            target.Body.MoveTo(place with { Y = target.Body.Position.Y });
            yield return Wait.Frame;
        }
    }

    private Routine StrikeOnce()
    {
        // Each blow uses up its request, so a press during the rise does not carry over into the
        // combo.
        _continueAttack = false;
        if (_nextAnimationIndex < Data.AttackAnimations.Count)
        {
            var animation = Data.AttackAnimations[_isFinalized ? Data.AttackAnimations.Count - 1 : _nextAnimationIndex];
            _nextAnimationIndex++;
            yield return Wait.For(StartTrigger(animation));
        }
        else
            _isFinalAttack = true;
        if (!IsTargetDead)
            yield break;
        // With four attacks and four animations, a target that dies from the first hit gets one
        // more blow, the last of the list. If it dies from the third hit, the loop ends without
        // another.
        if (_isFinalized || _currentAttackIndex >= Attacks.Count - 1 || _nextAnimationIndex >= Data.AttackAnimations.Count)
            _isFinalAttack = true;
        else
            _isFinalized = true;
    }

    private void SendDamage()
    {
        // The finishing blow skips the hits between: with four attacks it uses index 3, however
        // few were sent.
        var index = _isFinalized ? Attacks.Count - 1 : _currentAttackIndex;
        if (index >= Attacks.Count || _selectedTarget is not { IsExist: true })
            return;
        var isLast = index == Attacks.Count - 1;
        // The middle case needs a target that was dead before this hit, since the damage is sent
        // further down. Without a matching entry the target is not thrown down.
        var exit =
            isLast ? Data.HitsForExit.LastOrDefault()
            : IsTargetDead && !_continueAttack ? Data.HitsForExit.FirstOrDefault(hit => hit.AttackIndex == index)
            : null;
        var damage = ConstructDamage(Attacks[index]);
        if (isLast)
            damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        // ThrowDown rewrites the effects and reactions of this damage, so it has to run before the
        // damage is sent.
        if (isLast || exit is not null)
            ThrowDown(damage, exit);
        Unit.CombatManager.SendDamage(damage, [_selectedTarget]);
        if (!_isFinalAttack)
            _selectedTarget.Animator.SetTrigger(Data.HitInAirAnimation);
        _currentAttackIndex++;
    }

    private void ThrowDown(DamageObject damage, AirLauncherAttackSkillModel.ContinueAirLauncherHit? look)
    {
        _isFinalAttack = true;
        // Otherwise the hold would keep pulling the target to its place in front of the hero.
        _hold.Stop();
        _selectedTarget!.RestoreLayer();
        if (look is not null)
        {
            damage.Effects.KnockDownAnimationIndex = look.KnockDownIndex;
            damage.Effects.HitAnimationIndex = look.HitIndex;
        }
        // Built after the override above, so the fall uses the new hit index; a negative index
        // becomes 0.
        var fall = new AnimatorTriggerInfo("Hit", Math.Max(0, damage.Effects.HitAnimationIndex));
        damage.Reactions.Reactions.Clear();
        damage.Reactions.Reactions.AddRange([
            new SetGravityReactionData { Gravity = true },
            new TweenFallDownReactionData(fall, Unit.Animator.Driver.GetDuration(fall), null),
            new GroundHitReactionData(),
        ]);
    }

    private bool IsNearFloor() => Ground.TryFind(Unit.Body.Position, Unit.Body.Height / 2, Data.MinHoverHeight, out _);

    private Routine Land()
    {
        if (Data.LandAnimations.Count == 0 || Unit.CombatManager.ReactionManager is not { } reactions)
            yield break;
        // The landing matches the last blow played, as the index has already moved on. After three
        // blows with two landings, 2 is clamped to 1, the last one.
        reactions.TryStart([
            new TweenedLandReactionData(Data.LandAnimations[Math.Clamp(_nextAnimationIndex - 1, 0, Data.LandAnimations.Count - 1)]),
        ]);
        yield return Wait.For(StateMachine.Enter<ReactionState, IUnitReaction>(reactions.GetReaction<TweenedLandReaction>()).Play());
    }

    /// Hangs in the air; a new press ends it.
    private Routine Hover()
    {
        CanBeInterrupted = true;
        var start = Unit.Body.Position;
        var isFalling = false;
        for (var time = 0f; time < Data.HoverTime; time += Clock.Delta)
        {
            // DelayBeforeFalling is compared with this share, not with seconds: 0.5 in a hover of
            // 2 s starts the fall after 1 s. A HoverTime of 0 skips the loop, so nothing is
            // divided by 0.
            var share = time / Data.HoverTime;
            Unit.Animator.Driver.Speed = Data.HoverAnimationsSlowDownCurve.At(share) * Data.AnimationsSlowDownFactor;
            // Measured from the start in each frame, so the sinking does not add up and stays
            // within HoverHeight.
            Unit.Body.ForceMoveTo(start - Vector3.Up * Data.HoverHeight * Data.HoverCurve.At(share).Clamped01);
            if (!isFalling && share > Data.DelayBeforeFalling)
            {
                isFalling = true;
                Unit.Animator.SetTrigger(Data.BeginFall);
            }
            yield return Wait.Frame;
        }
    }
}
