namespace Korrin.Units.CoreUnit.Skills;

public sealed class VavoFatalitySkillModel : ActiveSkillModel
{
    /// What keeps the victim still, the blow, and what those around it get; its one animation strikes.
    public required ComboModel Combo { get; init; }

    /// The same for victims that pass the condition.
    public ComboModel? SpecialUnitCombo { get; init; }
    public UnitConditionPreset? SpecialUnitCondition { get; init; }

    /// The hit before the hero flies.
    public DamageObject InitialDamage { get; init; } = new();
    public AnimatorTriggerInfo MoveAnimation { get; init; } = new();

    /// The share of the way over the share of the time.
    public Curve? HorizontalCurve { get; init; }

    /// Where the flight ends: so far before the victim; with x below 0 behind it.
    public Vector3 TargetPositionOffset { get; init; }

    /// Seconds that the blow ends before its animation does.
    public float AttackAnimationDecreaseDuration { get; init; }
    public bool HasSplashDamage { get; init; }

    /// Metres around the victim.
    public float SplashRadius { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VavoFatalitySkill>(unit, this);
}

/// Lands on somebody.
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
