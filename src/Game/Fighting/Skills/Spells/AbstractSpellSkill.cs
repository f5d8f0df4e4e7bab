using Korrin.World;

namespace Korrin.Units.CoreUnit.Skills;

public interface IInteractiveTargetSkill
{
    bool CanUseOnCurrentTarget { get; }
}

/// Casts on what the player looks at. What the spell cannot act on only makes the wand sputter.
public abstract class AbstractSpellSkill<T>(
    IUnit unit,
    T model,
    IConfigProviderService configs,
    EffectsPoolsManger effectsPoolsManger,
    IInteractiveTargetProvider interactiveTargetProvider
) : AbstractActiveSkill<T>(unit, model, configs), IInteractiveTargetSkill
    where T : SpellSkillModel
{
    public virtual bool CanUseOnCurrentTarget => Data.HasCustomTargetSearch && CurrentTarget is { } target && CanUseOnTarget(target);

    protected EffectsPoolsManger EffectsPoolsManger => effectsPoolsManger;
    protected IInteractiveTargetProvider InteractiveTargetProvider => interactiveTargetProvider;

    /// What the player looks at.
    protected virtual InteractiveTarget? CurrentTarget =>
        interactiveTargetProvider.HasTarget ? interactiveTargetProvider.CurrentTarget.Target : null;

    /// What its button does now.
    protected ButtonState ButtonState { get; private set; }

    /// Ends all that goes on beside the sequence.
    protected CancellationTokenSource? CancellationTokenSource { get; private set; }
    protected InteractiveTarget? SelectedInteractiveTarget { get; private set; }
    protected Transform WandTip =>
        (Unit.Weapons?.CurrentWeapon as WandWeapon)?.ProjectilePosition ?? Unit.Animator.Bones.GetBone(HumanBone.RightHand);

    public override bool TryContinue(ButtonState btnState)
    {
        ButtonState = btnState;
        return true;
    }

    /// What the spell does once it is cast.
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
        if (eventName == Data.CastFailAnimatorEventTriggerName)
            Sputter();
        if (eventName == Data.CastWhooshAnimatorEventTriggerName)
            GlobalAudioPlayer.PlaySFX(Data.CastWhooshSoundKey);
    }

    /// A spell that is broken off lets go of whom it holds.
    protected override void OnInterrupt()
    {
        var target = SelectedInteractiveTarget;
        base.OnInterrupt();
        if (target.IsAlive && target.UnitTarget is { IsExist: true } held)
            held.CombatManager.ReactionManager?.InterruptAll();
    }

    protected override void FinalizeSkill()
    {
        SelectedInteractiveTarget = null;
        CancellationTokenSource?.Cancel();
        CancellationTokenSource?.Dispose();
        CancellationTokenSource = null;
        base.FinalizeSkill();
    }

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
