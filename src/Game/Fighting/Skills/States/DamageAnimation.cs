/*
 * Listens to the unit's animator from Enter until Exit or Interrupt, and passes each event to
 * HandleTrigger before it sends damage. Enter must come before Play, which reads the stored
 * settings, and needs its Exit, or the listener stays subscribed.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Plays an animation and hits one target at each hit event.
public sealed class DamageAnimation(IUnit unit) : BaseSkillState(unit), IPayloadState<DamageAnimationSettings>
{
    private readonly IUnitAnimator _animator = unit.Animator;
    private DamageAnimationSettings _settings = null!;

    public event Action<string>? HandleTrigger;

    public void Enter(DamageAnimationSettings settings)
    {
        _animator.AnimationEvent += AnimatorEventsListener;
        _settings = settings;
    }

    public Routine Play() => Unit.StartTrigger(_settings.AnimatorTrigger);

    public void Exit() => _animator.AnimationEvent -= AnimatorEventsListener;

    public void Interrupt() => Exit();

    private void AnimatorEventsListener(string eventName)
    {
        HandleTrigger?.Invoke(eventName);
        // Checked at the event, because the target can vanish while the animation runs.
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT && _settings.Target.IsExist)
            Unit.CombatManager.SendDamage(_settings.Damage, [_settings.Target]);
    }
}

public sealed record DamageAnimationSettings(IUnit Target, DamageObject Damage, AnimatorTriggerInfo AnimatorTrigger);
