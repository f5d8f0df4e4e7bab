/*
 * Launches one enemy into the air with the first attack of its combo. The target comes either as
 * the first skill argument or, when the skill starts, from FirstTarget, and stays in
 * _selectedTarget until FinalizeSkill clears it. SkillSequence turns to it and either dashes or
 * plays the launching blow. The damage is dealt apart from that, in AnimatorEventsListener, when
 * the animator reports CHECK_FOR_HIT.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Strikes one enemy up into the air. Can also replace the last blow of a combo.
public sealed class AirLauncherSkillModel : ActiveSkillModel
{
    public DashConfig? DashConfig { get; init; }

    /// Metres to the target from which on the unit dashes.
    public float MinDashDistance { get; init; }

    /// Its first attack launches the enemy.
    public required ComboModel AirLaunchCombo { get; init; }

    /// Whether the animation moves the unit; else it strikes on the spot.
    public bool IsRootMotionEnabled { get; init; } = true;
    public BonusAttackConfig Bonus { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new AirLauncherSkill(unit, this, container.Get<IConfigProviderService>());
}

public sealed class AirLauncherSkill(IUnit unit, AirLauncherSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<AirLauncherSkillModel>(unit, model, configs)
{
    private static readonly UnitAttribute[] DeadOrAirAttributes =
    [
        UnitAttributesUtility.Dead,
        UnitAttributesUtility.Laying,
        UnitAttributesUtility.InAir,
        UnitAttributesUtility.LaunchingUp,
    ];

    private IUnit? _selectedTarget;

    /// <summary>
    /// Only the first attack is read, so the combo must not be empty.
    /// </summary>
    private DamageObject LaunchingHit => Data.AirLaunchCombo.Attacks[0];

    /// With a preselected target, only that target counts.
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        _selectedTarget is null
            ? base.IsAvailable(family, buttonState)
            : IsStartedBy(family, buttonState) && HasCharges && IsTargetCorrect(_selectedTarget);

    protected override void InitializeParameters(object[] args)
    {
        base.InitializeParameters(args);
        if (args is [IUnit target, ..])
            _selectedTarget = target;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        // A preselected target is kept only while it exists; otherwise FirstTarget takes its
        // place.
        if (_selectedTarget is not { IsExist: true })
            _selectedTarget = FirstTarget;
        TryInitTarget(_selectedTarget);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        TurnTo(_selectedTarget);
        // Measured between the centres: with MinDashDistance 3 the unit dashes from 3 metres on
        // and strikes at 2.9.
        if (
            _selectedTarget is not null
            && Data.DashConfig is { } dash
            && Unit.DistanceBetweenCenters(_selectedTarget) >= Data.MinDashDistance
        )
            yield return Wait.For(DashTo(_selectedTarget, dash, hits: false));
        else
        {
            SetRootMotion(false);
            yield return Wait.For(StartTrigger(LaunchingHit.AttackTrigger));
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT)
            return;
        if (_selectedTarget is { IsExist: true })
            _selectedTarget.Movement.StopMove();
        Hit(_selectedTarget, LaunchingHit, DamageAttributesUtility.ComboFinished);
        // The selected target has just had its own hit and is left out of the bonus, as are
        // enemies with any of DeadOrAirAttributes.
        if (Data.Bonus.IsEarnedBy(Unit))
            Data.Bonus.Strike(
                Unit,
                ConstructDamage(Data.Bonus.Attack),
                enemy => enemy != _selectedTarget && !enemy.HasAnyAttribute(DeadOrAirAttributes)
            );
        Unit.Movement.StopMove();
    }

    protected override void FinalizeSkill()
    {
        // Undoes the switch made before the blow; without it root motion would stay off after the
        // skill.
        SetRootMotion(true);
        _selectedTarget = null;
        base.FinalizeSkill();
    }

    /// <summary>
    /// Changes something only for models with IsRootMotionEnabled false. The two flags are
    /// opposites: off sets DisableRootMotion to true and ApplyRootMotion to false.
    /// </summary>
    private void SetRootMotion(bool isOn)
    {
        if (Data.IsRootMotionEnabled)
            return;
        Unit.Movement.DisableRootMotion = !isOn;
        Unit.Animator.Driver.ApplyRootMotion = isOn;
    }
}
