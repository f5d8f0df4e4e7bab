namespace Korrin.Units.CoreUnit.Skills;

public sealed class SplashAirLaunchSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpAnimation { get; init; } = new();

    /// Seconds.
    public float JumpDuration { get; init; }

    /// The share of the way over the share of the time.
    public Curve? JumpHorizontalCurve { get; init; }
    public Vector3 NoTargetJumpOffset { get; init; } = Vector3.Forward;

    /// Its first attack launches the enemy.
    public required ComboModel Combo { get; init; }

    /// For all others around.
    public DamageObject SplashDamage { get; init; } = new();
    public float SplashDamageRadius { get; init; }
    public HumanBone SplashDamageBone { get; init; }
    public Vector3 SplashOffset { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<SplashAirLaunchSkill>(unit, this);
}

/// Leaps at an enemy and throws it into the air. The shock wave also throws up the units around.
public sealed class SplashAirLaunchSkill(IUnit unit, SplashAirLaunchSkillModel model, IConfigProviderService configs)
    : StrikeSkill<SplashAirLaunchSkillModel>(unit, model, configs)
{
    private DamageObject Launch => Data.Combo.Attacks[0];

    protected override Routine SkillSequence()
    {
        Unit.Animator.SetTrigger(Data.JumpAnimation);
        yield return Wait.For(Leap(Data.JumpDuration, Data.JumpHorizontalCurve, Data.NoTargetJumpOffset));
        StateMachine.Exit();
        yield return Wait.For(StartTrigger(Launch.AttackTrigger));
    }

    protected override void Strike()
    {
        Hit(Target, Launch);
        HitAround(PositionOf(Data.SplashDamageBone) + Data.SplashOffset, Data.SplashDamageRadius, Data.SplashDamage, except: Target);
    }
}
