using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WizardStartFlightSkillModel : ActiveSkillModel
{
    /// The condition for jumping on to the broom. Otherwise the broom is there at once.
    public IUnitCondition? JumpCondition { get; init; }
    public AnimatorTriggerInfo JumpBeginAnimation { get; init; } = new();
    public float JumpAnimationDurationScale { get; init; } = 1;

    /// Metres a second.
    public float JumpVerticalVelocity { get; init; }

    /// Metres a second that are added in each update.
    public float JumpForwardVelocity { get; init; }

    /// Seconds of the upward movement.
    public float JumpDuration { get; init; }

    /// Whether the player steers already during the jump.
    public bool EnableInputControls { get; init; }

    /// Replaces the forward velocity: X with the stick to the side, Y with the stick straight ahead.
    public Vector2 HorizontalVelocityRange { get; init; }

    /// Degrees a second.
    public float RotateSpeed { get; init; }
    public float JoystickExtraSpeed { get; init; }

    /// The broom for a hero without a chosen one.
    public EquipmentId? SpareBroom { get; init; }
    public string EquipBroomAnimationEventName { get; init; } = AnimatorEventsConfig.ENABLE_WIZARD_BROOMSTICK;

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WizardStartFlightSkill>(unit, this);
}

/// Leaps on to the broom. The flight itself is done by the movement state.
public sealed class WizardStartFlightSkill(
    IUnit unit,
    WizardStartFlightSkillModel model,
    IConfigProviderService configs,
    ICameraManager cameraManager
) : AbstractActiveSkill<WizardStartFlightSkillModel>(unit, model, configs)
{
    private static readonly UnitAttribute[] TakingOff = [ForceStopMovement, DisableSkills];

    private Vector3 _cachedVelocity;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        IsStartedBy(family, buttonState) && HasCharges && !Unit.HasAttribute(Indoor) && !Unit.HasAttribute(FloatInAir);

    protected override void OnBeforeUse(ButtonState buttonState) => _cachedVelocity = UnitBody.Velocity;

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Velocity = _cachedVelocity;
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (Data.JumpCondition?.IsPassed(Unit) != false && !Unit.HasAttribute(Falling))
        {
            Unit.State.Attributes.TryApply(TakingOff);
            Unit.State.Attributes.TryRemove(Landing);
            UnitBody.Gravity = false;
            PushUp();
            var duration = Unit.Animator.SetTrigger(Data.JumpBeginAnimation) * Data.JumpAnimationDurationScale;
            for (var time = 0f; time <= duration; )
            {
                Unit.ResetSkinLookDirection();
                yield return Wait.Frame;
                time += Clock.Delta;
                if (Data.EnableInputControls)
                    Unit.SteerInAir(cameraManager.MainCamera?.Transform, Data.RotateSpeed, Data.JoystickExtraSpeed);
                if (time <= Data.JumpDuration)
                    PushUp();
                else
                    Unit.TurnVelocityToForward(UnitBody.Velocity);
                UnitBody.ApplyVelocity(Clock.Delta);
            }
        }
        Mount();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == Data.EquipBroomAnimationEventName)
            Mount();
    }

    protected override void FinalizeSkill()
    {
        Unit.State.Attributes.TryRemove(TakingOff);
        Unit.ResetSkinLookDirection();
        UnitBody.Gravity = true;
        base.FinalizeSkill();
    }

    private void Mount()
    {
        Unit.TakeBroom(Data.SpareBroom);
        UnitBody.Gravity = true;
        Unit.State.Attributes.TryApply(FloatInAir);
        Unit.State.Attributes.TryRemove(TakingOff);
    }

    private void PushUp()
    {
        var ahead = Data.EnableInputControls ? Unit.SpeedAhead(Data.HorizontalVelocityRange) : Data.JumpForwardVelocity;
        var push = UnitBody.Transform.Up * Data.JumpVerticalVelocity + UnitBody.Forward * ahead;
        Unit.TurnVelocityToForward((UnitBody.Velocity + push) with { Y = push.Y });
    }
}
