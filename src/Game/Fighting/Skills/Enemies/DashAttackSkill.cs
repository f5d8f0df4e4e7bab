namespace Korrin.Units.CoreUnit.Skills;

/// A dash to a target that is too far away, then blows.
public sealed class DashAttackSkillModel : ActiveSkillModel
{
    public required DashConfig DashConfig { get; init; }

    /// Metres to the target from which the unit dashes.
    public float MinimalDashDistance { get; init; }
    public required ComboModel AttackCombo { get; init; }

    public override float AttackImpact => AttackCombo.TotalDamage + DashConfig.Damage.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new DashAttackFromTokenSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<IPlayerProvider>());
}

public sealed class DashAttackFromTokenSkill(
    IUnit unit,
    DashAttackSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider
) : TargetFromTokenSkill<DashAttackSkillModel>(unit, model, configs, playerProvider)
{
    private int _currentAttackIndex;

    /// The unit is on its way to the target, so the skill ends when the target is gone.
    public override void BrainTargetChanged() => Interrupt();

    protected override Routine SkillSequence()
    {
        _currentAttackIndex = 0;
        Unit.Movement.DisableRootMotion = false;
        Unit.Animator.Driver.ApplyRootMotion = true;
        var isDashing = Target is { } far && Unit.DistanceBetweenCenters(far) >= Data.MinimalDashDistance;
        if (isDashing)
        {
            yield return Wait.For(DashTo(Target!, Data.DashConfig));
            StateMachine.Exit();
            Unit.State.ResetThreat();
        }
        RegisterAnimatorEvents();
        for (var i = 0; i < Data.AttackCombo.Attacks.Count; i++)
        {
            TurnTo(Target);
            var trigger = Data.AttackCombo.Attacks[i].AttackTrigger;
            // After a dash the first blow needs no threat phase.
            yield return Wait.For(
                i == 0 && !isDashing ? Unit.StartThreatAnimation(trigger, () => _currentAttackIndex > 0) : StartTrigger(trigger)
            );
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT || _currentAttackIndex >= Data.AttackCombo.Attacks.Count)
            return;
        Unit.CombatManager.TrySendDamage(ConstructDamage(Data.AttackCombo.Attacks[_currentAttackIndex++]));
    }
}
