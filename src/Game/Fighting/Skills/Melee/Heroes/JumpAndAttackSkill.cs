namespace Korrin.Units.CoreUnit.Skills;

public sealed class JumpAndAttackSkillModel : ActiveSkillModel
{
    /// Seconds.
    public float JumpDuration { get; init; }
    public float AttackAnimationDurationScale { get; init; } = 1;

    /// Metres ahead when there is no target.
    public float NoTargetRunDistance { get; init; }

    /// The share of the way over the share of the time.
    public Curve? JumpHorizontalCurve { get; init; }

    /// Its single animation contains all blows.
    public required ComboModel Combo { get; init; }
    public AnimatorTriggerInfo? PrepareMoveAnimation { get; init; }
    public AnimatorTriggerInfo MoveAnimation { get; init; } = new();

    public override float AttackImpact => Combo.TotalDamage;

    public override SkillManner Manner => SkillManner.Attack;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<JumpAndAttackSkill>(unit, this);
}

/// Leaps at an enemy and strikes. Outside a fight it also works without a target.
public sealed class JumpAndAttackSkill(IUnit unit, JumpAndAttackSkillModel model, IConfigProviderService configs)
    : StrikeSkill<JumpAndAttackSkillModel>(unit, model, configs)
{
    private int _attackNumber;

    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && HasTargetOrPeace();

    protected override Routine SkillSequence()
    {
        _attackNumber = 0;
        if (Data.PrepareMoveAnimation is { } prepare)
            yield return Wait.For(StartTrigger(prepare));
        Unit.Animator.SetTrigger(Data.MoveAnimation);
        yield return Wait.For(Leap(Data.JumpDuration, Data.JumpHorizontalCurve, Vector3.Forward * Data.NoTargetRunDistance));
        StateMachine.Exit();
        yield return Wait.Seconds(Unit.Animator.SetTrigger(Data.Combo.SingleAnimation) * Data.AttackAnimationDurationScale);
    }

    protected override void Strike()
    {
        if (HasTarget)
            Hit(Target, Data.Combo.Attacks[_attackNumber++ % Data.Combo.Attacks.Count]);
    }
}
