using R3;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class DamageColliderSpawnerActiveSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo TakeDamageTriggerInfo { get; init; }
    public required AnimatorTriggerInfo TakingDamageTriggerInfo { get; init; }
    public required AnimatorTriggerInfo StandUpAnimationTriggerInfo { get; init; }
    /// So much harm ends it early.
    public int HealthChanged { get; init; } = 1250;
    /// Seconds.
    public float Duration { get; init; } = 14;
    /// What shows that he can be hurt.
    public EffectPreset? OpenEffect { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<DamageColliderSpawnerActiveSkill>(unit, this);
}

/// Kneels, and can be hurt until he stands up again. At all other times nothing touches him.
public sealed class DamageColliderSpawnerActiveSkill(IUnit unit, DamageColliderSpawnerActiveSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<DamageColliderSpawnerActiveSkillModel>(unit, model, configs)
{
    private EffectPoolableElement? _open;

    protected override Routine SkillSequence()
    {
        yield return Wait.For(StartTrigger(Data.TakeDamageTriggerInfo));
        Unit.Animator.SetTrigger(Data.TakingDamageTriggerInfo);
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.Invulnerable);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.WeakSpotOpen);
        _open = Unit.Animator.Effects.CreateAndPlayEffect(Data.OpenEffect);
        var enough = Unit.State.Health.CurrentValue - Data.HealthChanged;
        yield return Wait.Until(() => Unit.State.Health.CurrentValue <= enough, Data.Duration);
        Close();
        yield return Wait.For(StartTrigger(Data.StandUpAnimationTriggerInfo));
    }

    protected override void FinalizeSkill()
    {
        Close();
        base.FinalizeSkill();
    }

    private void Close()
    {
        _open?.ReturnElement();
        _open = null;
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.WeakSpotOpen);
        if (Unit is { IsExist: true, State.Health.CurrentValue: > 0 }) Unit.State.Attributes.TryApply(UnitAttributesUtility.Invulnerable);
    }
}
