/*
 * Carries a spell from the button press to its clean-up. OnUse stores the button and the target,
 * and registers the animator events before it starts the sequence. SkillSequence turns the hero to
 * the target, then either plays the cast and runs the subclass's SkillSequenceInternal, or plays
 * the failed cast and interrupts itself. Sounds and the sputter come from animator events
 * meanwhile. FinalizeSkill drops the target and the token source, so subclasses can use both only
 * between OnUse and that call.
 */
using Korrin.World;

namespace Korrin.Units.CoreUnit.Skills;

public interface IInteractiveTargetSkill
{
    bool CanUseOnCurrentTarget { get; }
}

/// Casts a spell on the player's current target. If the spell does not work on that target, the wand only sputters.
public abstract class AbstractSpellSkill<T>(
    IUnit unit,
    T model,
    IConfigProviderService configs,
    EffectsPoolsManger effectsPoolsManger,
    IInteractiveTargetProvider interactiveTargetProvider
) : AbstractActiveSkill<T>(unit, model, configs), IInteractiveTargetSkill
    where T : SpellSkillModel
{
    /// <summary>
    /// Judges CurrentTarget at the moment of the call, not the target stored by OnUse. Without a
    /// custom target search in the data it is false for any target.
    /// </summary>
    public virtual bool CanUseOnCurrentTarget => Data.HasCustomTargetSearch && CurrentTarget is { } target && CanUseOnTarget(target);

    protected EffectsPoolsManger EffectsPoolsManger => effectsPoolsManger;
    protected IInteractiveTargetProvider InteractiveTargetProvider => interactiveTargetProvider;

    /// The interactive target that the player looks at.
    protected virtual InteractiveTarget? CurrentTarget =>
        interactiveTargetProvider.HasTarget ? interactiveTargetProvider.CurrentTarget.Target : null;

    /// The present state of the spell's button.
    protected ButtonState ButtonState { get; private set; }

    /// Cancels everything that runs besides the sequence.
    protected CancellationTokenSource? CancellationTokenSource { get; private set; }
    /// <summary>
    /// Set once per cast, so the spell keeps its target when the player looks elsewhere.
    /// </summary>
    protected InteractiveTarget? SelectedInteractiveTarget { get; private set; }
    /// <summary>
    /// Falls back to the right hand when the current weapon is not a wand or there is none.
    /// </summary>
    protected Transform WandTip =>
        (Unit.Weapons?.CurrentWeapon as WandWeapon)?.ProjectilePosition ?? Unit.Animator.Bones.GetBone(HumanBone.RightHand);

    /// <summary>
    /// Only records the button and accepts every state; a running sequence has to read ButtonState
    /// itself to react to a press or a release.
    /// </summary>
    public override bool TryContinue(ButtonState btnState)
    {
        ButtonState = btnState;
        return true;
    }

    /// The work of the spell after it was cast.
    protected abstract Routine SkillSequenceInternal();
    protected abstract bool CanUseOnTarget(InteractiveTarget target);

    /// Whether a target is neither beaten nor broken.
    protected static bool IsThere(InteractiveTarget target) =>
        target is { IsAlive: true, IsWorking: true }
        && target.UnitTarget is not { State.Health.CurrentValue: < 1 }
        && target.Find<DestroyableObject>() is not { IsDestroyed: true };

    protected override void OnUse(ButtonState buttonState)
    {
        ButtonState = buttonState;
        SelectedInteractiveTarget = CurrentTarget;
        TryInitTarget(SelectedInteractiveTarget?.UnitTarget);
        CancellationTokenSource = new();
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (SelectedInteractiveTarget.IsAlive)
            Unit.Movement.LookAtTarget(SelectedInteractiveTarget.Transform.Position, ignoreState: true);
        if (CanUseOnCurrentTarget)
        {
            // The work of the spell starts only after the wait for the cast animation's trigger
            // has ended.
            yield return Wait.For(StartTrigger(Data.SkillAnimationTrigger));
            yield return Wait.For(SkillSequenceInternal());
            yield break;
        }
        DevLogs.Log("SkillSequence is unavailable");
        yield return Wait.For(StartTrigger(Data.CastFailAnimationTrigger));
        Interrupt();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        // The two checks are independent: an event name configured for both gives the sputter and
        // the whoosh.
        if (eventName == Data.CastFailAnimatorEventTriggerName)
            Sputter();
        if (eventName == Data.CastWhooshAnimatorEventTriggerName)
            GlobalAudioPlayer.PlaySFX(Data.CastWhooshSoundKey);
    }

    /// An interrupted spell releases the unit that it holds.
    protected override void OnInterrupt()
    {
        // Kept in a local, so that the unit can still be released if the base call clears the
        // property, as FinalizeSkill does.
        var target = SelectedInteractiveTarget;
        base.OnInterrupt();
        if (target.IsAlive && target.UnitTarget is { IsExist: true } held)
            held.CombatManager.ReactionManager?.InterruptAll();
    }

    protected override void FinalizeSkill()
    {
        SelectedInteractiveTarget = null;
        // Cancel must come before Dispose, because a disposed source throws on Cancel. Setting it
        // to null makes a second call harmless.
        CancellationTokenSource?.Cancel();
        CancellationTokenSource?.Dispose();
        CancellationTokenSource = null;
        base.FinalizeSkill();
    }

    /// <summary>
    /// The wand tip is handed over as an argument, which lets the callback be static and capture
    /// nothing.
    /// </summary>
    private void Sputter()
    {
        effectsPoolsManger.RetrieveElement<EffectPoolableElement, Transform>(
            Data.CastFailEffectId,
            WandTip,
            static (effect, tip) => effect.Transform.AttachTo(tip, Place.At(Vector3.Zero))
        );
        GlobalAudioPlayer.PlaySFX(Data.CastFailSoundKey);
    }
}
