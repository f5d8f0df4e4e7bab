/*
 * Plays an animation and adds the hologram as a passive skill of the unit. OnUse removes the old
 * one and starts the sequence; Call then adds the new one, either on the spawn event or when the
 * scaled animation time is over.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class HoloGuardSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo Animation { get; init; } = new();
    public required HoloGuardPassiveSkillModel HoloGuard { get; init; }
    public float AnimationDurationScale { get; init; } = 1;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<HoloGuardSkill>(unit, this);
}

/// Creates the hologram. An existing one is removed first.
public sealed class HoloGuardSkill(IUnit unit, HoloGuardSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<HoloGuardSkillModel>(unit, model, configs)
{
    private bool _isCalled;

    protected override void OnUse(ButtonState buttonState)
    {
        _isCalled = false;
        Unit.CombatManager.PassiveSkills?.Remove(Data.HoloGuard);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        // An animation of 2 seconds with a scale of 0.5 waits 1 second.
        yield return Wait.Seconds(Unit.Animator.SetTrigger(Data.Animation) * Data.AnimationDurationScale);
        Call();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.SPAWN)
            Call();
    }

    private void Call()
    {
        // The event and the end of the sequence both come here, and the flag lets the first of
        // them add the skill.
        if (!_isCalled)
            Unit.CombatManager.PassiveSkills?.Add(Data.HoloGuard);
        _isCalled = true;
    }
}
