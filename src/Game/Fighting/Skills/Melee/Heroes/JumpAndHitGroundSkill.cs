namespace Korrin.Units.CoreUnit.Skills;

public sealed class JumpAndHitGroundSkillModel : ActiveSkillModel
{
    /// Its first attack has one animation from the crouch to the slam.
    public required ComboModel Combo { get; init; }

    /// Metres.
    public float SplashDamageRadius { get; init; }

    /// Seconds from the start of the animation until it leaves the ground.
    public float PrepareAttackDuration { get; init; }
    public float JumpDuration { get; init; }

    /// The share of the way over the share of the time.
    public Curve? JumpHorizontalCurve { get; init; }
    public Vector3 NoTargetJumpOffset { get; init; } = Vector3.Forward;
    public HumanBone SplashDamageBone { get; init; }
    public Vector3 SplashOffset { get; init; }

    public override float AttackImpact => Combo.TotalDamage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<JumpAndHitGroundSkill>(unit, this);
}

/// Leaps over the enemies and lands between them.
public sealed class JumpAndHitGroundSkill(IUnit unit, JumpAndHitGroundSkillModel model, IConfigProviderService configs)
    : StrikeSkill<JumpAndHitGroundSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        Unit.UseSkillLayer();
        UnitBody.SetIsTrigger(true);
        var duration = Unit.Animator.SetTrigger(Data.Combo.Attacks[0].AttackTrigger);
        yield return Wait.Seconds(Data.PrepareAttackDuration);
        TurnTo(Target);
        yield return Wait.For(Leap(Data.JumpDuration, Data.JumpHorizontalCurve, Data.NoTargetJumpOffset));
        StateMachine.Exit();
        yield return Wait.Seconds(MathF.Max(0, duration - Data.PrepareAttackDuration - Data.JumpDuration));
    }

    protected override void Strike() =>
        HitAround(PositionOf(Data.SplashDamageBone) + Data.SplashOffset, Data.SplashDamageRadius, Data.Combo.Attacks[0]);

    protected override void FinalizeSkill()
    {
        Unit.RestoreLayer();
        UnitBody.SetIsTrigger(false);
        base.FinalizeSkill();
    }
}
