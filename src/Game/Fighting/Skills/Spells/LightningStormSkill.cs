using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class LightningStormSkillModel : ActiveSkillModel
{
    public DamageObject Damage { get; init; } = new();

    /// Metres.
    public float Range { get; init; }
    public string BeginMainEffectTrigger { get; init; } = "";
    public string ShowRadiusEffectTrigger { get; init; } = "";
    public EffectPreset? StormEffect { get; init; }

    /// The effect on each unit that is hit.
    public EffectPreset? LightHitEffect { get; init; }

    /// The effect of a ring with the radius of the range.
    public EffectPreset? RadiusEffect { get; init; }
    public AnimatorTriggerInfo Animation { get; init; } = new();

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LightningStormSkill>(unit, this);
}

/// Hits all units within range with lightning at the same time.
public sealed class LightningStormSkill : AbstractActiveSkill<LightningStormSkillModel>
{
    public LightningStormSkill(IUnit unit, LightningStormSkillModel model, IConfigProviderService configs)
        : base(unit, model, configs) =>
        StatsStorage.AddFirstModificator(new([new StatOperationModel(STORM_RANGE, model.Range, StatOperation.Plus)]));

    protected override void OnUse(ButtonState buttonState)
    {
        var range = StatsStorage.GetStat(STORM_RANGE);
        FoundTargets = [.. FoundTargets.Where(target => Unit.DistanceBetweenCenters(target) <= range)];
        TryInitTarget(FirstTarget);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence() => StartTrigger(Data.Animation);

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == Data.BeginMainEffectTrigger)
            Unit.Animator.Effects.CreateAndPlayEffect(Data.StormEffect);
        if (eventName == Data.ShowRadiusEffectTrigger && Unit.Animator.Effects.CreateAndPlayEffect(Data.RadiusEffect) is { } ring)
            ring.Transform.LocalScale = Vector3.One * StatsStorage.GetStat(STORM_RANGE);
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT || FoundTargets.Count == 0)
            return;
        foreach (var target in FoundTargets)
            if (target.IsExist)
                target.Animator.Effects.CreateAndPlayEffect(Data.LightHitEffect);
        Unit.CombatManager.SendDamage(ConstructDamage(Data.Damage), FoundTargets);
    }

    protected override void FinalizeSkill()
    {
        if (Unit.IsExist)
            Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_HAMMER);
        base.FinalizeSkill();
    }
}
