/*
 * Runs a move against the first found target: OnUse fixes the victim, switches off the hero's
 * gravity and starts the SkillSequence of the subclass. Beside that sequence, animator events
 * drive the thread: one spawns it, its completion binds the victim and calls OnWebHit, and another
 * removes it. FinalizeSkill undoes these changes, so an override of it or of
 * AnimatorEventsListener has to call the base.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// The base of finishing moves with a thread: one victim, one thread to its chest, and a hero off the ground.
public abstract class WebFinisherSkill<T>(IUnit unit, T model, IConfigProviderService configs, IWebSpawner webSpawner)
    : AbstractActiveSkill<T>(unit, model, configs)
    where T : ActiveSkillModel
{
    private IWebRenderer? _web;

    /// Set from the start of the skill to its end.
    protected IUnit Victim { get; private set; } = null!;

    /// Metres between the centres of two touching bodies.
    protected float TouchingDistance => Unit.Body.Radius + Victim.Body.Radius;

    protected override void OnUse(ButtonState buttonState)
    {
        if (FoundTargets.Count == 0)
        {
            Interrupt();
            return;
        }
        Victim = FoundTargets[0];
        TryInitTarget(Victim);
        TurnTo(Victim);
        Unit.UseSkillLayer();
        Unit.Body.Gravity = false;
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected abstract void OnWebHit();

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.WEB_SPAWN)
            SpawnWeb();
        else if (eventName == AnimatorEventsConfig.WEB_DESPAWN)
            DespawnWeb();
    }

    /// <summary>
    /// The position goes into a copy, so the settings in the model stay as they are.
    /// </summary>
    protected Routine JumpTo(JumpAnimationSettings jump, Vector3 position) =>
        StateMachine.Enter<JumpAnimation, JumpAnimationSettings>(jump with { Position = position }).Play();

    protected override void FinalizeSkill()
    {
        DespawnWeb();
        // The pattern also covers null, which Victim holds until OnUse has found a target.
        if (Victim is { IsExist: true })
            Victim.State.Attributes.TryRemove(UnitAttributesUtility.DisableSkills);
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.InAir);
        Unit.MadeNonInvulnerable();
        Unit.RestoreLayer();
        Unit.Body.Gravity = true;
        base.FinalizeSkill();
    }

    private void SpawnWeb()
    {
        // The field holds one thread, so a repeated spawn event must first unsubscribe and remove
        // the earlier one.
        DespawnWeb();
        if (!Victim.IsExist)
            return;
        _web = webSpawner.Spawn();
        _web.OnSpawnComplete += HitWithWeb;
        _web.Shoot(Unit.Animator.Bones.GetBone(HumanBone.RightHand), Victim.Animator.Bones.GetBone(HumanBone.Chest));
    }

    private void HitWithWeb()
    {
        if (!IsRunning || !Victim.IsExist)
            return;
        Victim.Movement.StopMove();
        Victim.State.Attributes.TryApply(UnitAttributesUtility.DisableSkills); // a bound victim cannot move
        OnWebHit();
    }

    private void DespawnWeb()
    {
        // Does nothing without a thread, so SpawnWeb and FinalizeSkill can call it at any time.
        _web?.OnSpawnComplete -= HitWithWeb;
        _web?.Despawn(detachStart: true, detachFinish: false);
        _web = null;
    }
}
