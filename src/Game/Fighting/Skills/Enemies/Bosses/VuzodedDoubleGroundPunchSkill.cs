namespace Korrin.Units.CoreUnit.Skills;

public sealed class VuzodedDoubleGroundPunchSkillModel : ActiveSkillModel
{
    /// The warning before the blows.
    public required AnimatorTriggerInfo RageAnimation { get; init; }

    /// Each "check4Hit" in it is one blow.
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
    private readonly DangerMark _mark = new(effects);

    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        yield return Wait.For(StartTrigger(Data.RageAnimation));
        TurnTo(Target);
        if (Data.Mark is { } mark)
            _mark.Announce(Unit, Data.Damage, Data.PunchAnimation, mark);
        yield return Wait.For(Unit.StartThreatAnimation(Data.PunchAnimation, null));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Unit.CombatManager.TrySendDamage(ConstructMarkedDamage(Data.Damage));
    }

    protected override void FinalizeSkill()
    {
        _mark.Hide();
        base.FinalizeSkill();
    }
}
