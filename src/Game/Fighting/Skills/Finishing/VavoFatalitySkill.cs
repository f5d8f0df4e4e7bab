namespace Korrin.Units.CoreUnit.Skills;

public sealed class VavoFatalitySkillModel : ActiveSkillModel
{
    /// Three attacks: one that holds the victim, the blow, and the damage to units around it. All of them use the single animation.
    public required ComboModel Combo { get; init; }

    /// Replaces Combo for victims that pass the condition.
    public ComboModel? SpecialUnitCombo { get; init; }
    public UnitConditionPreset? SpecialUnitCondition { get; init; }

    /// The hit before the hero flies.
    public DamageObject InitialDamage { get; init; } = new();
    public AnimatorTriggerInfo MoveAnimation { get; init; } = new();

    /// The share of the way over the share of the time.
    public Curve? HorizontalCurve { get; init; }

    /// The end of the flight, relative to the victim. With X above 0 it lies before the victim, below 0 behind it.
    public Vector3 TargetPositionOffset { get; init; }

    /// Seconds before the end of its animation at which the blow counts as finished.
    public float AttackAnimationDecreaseDuration { get; init; }
    public bool HasSplashDamage { get; init; }

    /// Metres around the victim.
    public float SplashRadius { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VavoFatalitySkill>(unit, this);
}

/// Flies to the victim and lands on it.
public sealed class VavoFatalitySkill(IUnit unit, VavoFatalitySkillModel model, IConfigProviderService configs)
    : LeapingFinisherSkill<VavoFatalitySkillModel>(unit, model, configs)
{
    private ComboModel _combo = null!;

    private float Gap => Data.TargetPositionOffset.Length() * (Data.TargetPositionOffset.X < 0 ? -1 : 1);

    protected override Routine SkillSequence()
    {
        var isSpecial = HasTarget && Data.SpecialUnitCondition?.Condition.IsPassed(Target!) == true;
        _combo = isSpecial && Data.SpecialUnitCombo is { } special ? special : Data.Combo;
        UnitBody.Gravity = false;
        Hit(Target, Data.InitialDamage);
        var flight = Unit.Animator.SetTrigger(Data.MoveAnimation);
        if (HasTarget)
            yield return Wait.For(LeapOnto(flight, Data.HorizontalCurve, Gap));
        if (HasTarget)
        {
            Hold(Target!);
            Hit(Target, _combo.Attacks[0]);
        }
        yield return Wait.Seconds(Unit.Animator.SetTrigger(_combo.SingleAnimation) - Data.AttackAnimationDecreaseDuration);
        yield return Wait.For(StepOff());
    }

    protected override void Strike()
    {
        if (!HasTarget)
            return;
        LetGo();
        var center = Target!.Body.Position;
        Hit(Target, _combo.Attacks[1]);
        if (Data.HasSplashDamage)
            HitAround(center, Data.SplashRadius, _combo.Attacks[2], except: Target);
    }
}
