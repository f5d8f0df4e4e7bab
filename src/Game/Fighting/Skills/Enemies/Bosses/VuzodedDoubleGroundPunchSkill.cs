/*
 * Plays a rage animation, turns to the target and then punches, dealing damage at each hit event
 * of the animation. SkillSequence and AnimatorEventsListener share _blows: the listener counts the
 * hits, and the sequence hands the threat animation a condition that holds at two. The marker for
 * the first blow is shown by the sequence, the one for the second by the listener.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class VuzodedDoubleGroundPunchSkillModel : ActiveSkillModel
{
    /// The warning before the blows.
    public required AnimatorTriggerInfo RageAnimation { get; init; }

    /// Each "check4Hit" in it is one blow. As much time passes before the second as before the first.
    public required AnimatorTriggerInfo PunchAnimation { get; init; }
    public DamageObject Damage { get; init; } = new();
    public EffectId? Mark { get; init; } = DangerMark.Usual;

    public override float AttackImpact => Damage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VuzodedDoubleGroundPunchSkill>(unit, this);
}

/// Gets angry, turns round, and beats the ground with both fists.
public sealed class VuzodedDoubleGroundPunchSkill(
    IUnit unit,
    VuzodedDoubleGroundPunchSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects
) : TargetFromTokenSkill<VuzodedDoubleGroundPunchSkillModel>(unit, model, configs, playerProvider)
{
    private const int Blows = 2;

    private readonly DangerMark _mark = new(effects);
    private int _blows;

    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        yield return Wait.For(StartTrigger(Data.RageAnimation));
        TurnTo(Target);
        // Reset after the rage animation, because the listener is already registered then and
        // would count a hit event in it.
        _blows = 0;
        AnnounceBlow();
        yield return Wait.For(Unit.StartThreatAnimation(Data.PunchAnimation, () => _blows == Blows));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT)
            return;
        Unit.CombatManager.TrySendDamage(ConstructMarkedDamage(Data.Damage));
        _blows++;
        // After the first blow 1 < 2 holds and the next marker replaces the old one; after the
        // second, 2 < 2 ends the announcements.
        if (_blows < Blows)
            AnnounceBlow();
    }

    protected override void FinalizeSkill()
    {
        // An interrupted wind-up would otherwise leave the marker and its timer running.
        _mark.Hide();
        base.FinalizeSkill();
    }

    private void AnnounceBlow()
    {
        if (Data.Mark is { } mark)
            _mark.Announce(Unit, Data.Damage, Data.PunchAnimation, mark);
    }
}
