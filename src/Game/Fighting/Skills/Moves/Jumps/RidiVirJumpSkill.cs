namespace Korrin.Units.CoreUnit.Skills;

public sealed class RidiVirJumpSkillModel : ActiveSkillModel
{
    /// The condition for a jump. Without it nothing happens.
    public IUnitCondition? JumpCondition { get; init; }

    /// The condition for hovering at once instead of jumping.
    public IUnitCondition? FloatInAirCondition { get; init; }
    public AnimatorTriggerInfo JumpBeginAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpFlyAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpLandingAnimation { get; init; } = new();

    /// Metres a second.
    public float JumpVerticalVelocity { get; init; }
    public float JumpForwardVelocity { get; init; }

    /// Whether the player steers in the air.
    public bool EnableInputControls { get; init; }

    /// Metres a second ahead: X with the stick to the side, Y with the stick straight ahead.
    public Vector2 HorizontalVelocityRange { get; init; }

    /// Degrees a second.
    public float RotateSpeed { get; init; }

    /// Metres a second that are added in each update.
    public float JoystickExtraSpeed { get; init; }

    /// Metres between feet and ground at which the landing begins.
    public float LandingHeight { get; init; } = 0.2f;

    /// The share of the landing that it waits for.
    public float LandingTimeReduce { get; init; } = 1;

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RidiVirJumpSkill>(unit, this);
}

/// Jumps. If the button is held, the hero hovers.
public sealed class RidiVirJumpSkill(IUnit unit, RidiVirJumpSkillModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : AbstractActiveSkill<RidiVirJumpSkillModel>(unit, model, configs)
{
    /// Seconds without progress, on a sharp edge or in a gap, after which the jump ends.
    private const float LongestStandstill = 0.4f;

    private Vector3 _cachedVelocity;
    private bool _isHoldButtonStarted;

    /// Whether the hero stands, or the ground or a roof is close below him.
    private bool IsNearGround =>
        UnitBody.IsGrounded
        || Unit.Detector.HasRayHit(
            new(UnitBody.ColliderCenter, -UnitBody.Transform.Up),
            Data.LandingHeight + UnitBody.Height / 2,
            Unit.Movement.Settings.NotFlyableLayer
        );

    public override bool IsAvailable(string family, ButtonState buttonState) => IsStartedBy(family, buttonState) && HasCharges;

    /// A hero who has not left the ground cannot hover yet. The button is heard again as long as it is held.
    public override bool TryContinue(ButtonState btnState)
    {
        if (btnState != ButtonState.Hold || _isHoldButtonStarted || UnitBody.IsGrounded)
            return false;
        _isHoldButtonStarted = true;
        Unit.State.Attributes.TryApply(UnitAttributesUtility.FloatInAir);
        return false;
    }

    protected override void OnBeforeUse(ButtonState buttonState)
    {
        _isHoldButtonStarted = false;
        _cachedVelocity = UnitBody.Velocity;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Velocity = _cachedVelocity;
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (Data.JumpCondition?.IsPassed(Unit) == false)
            yield break;
        if (Data.FloatInAirCondition?.IsPassed(Unit) == true)
        {
            Unit.State.Attributes.TryApply(UnitAttributesUtility.FloatInAir);
            yield break;
        }
        yield return Wait.For(StartTrigger(Data.JumpBeginAnimation));
        Unit.TurnVelocityToForward(
            UnitBody.Velocity.Flat + UnitBody.Transform.Up * Data.JumpVerticalVelocity + UnitBody.Forward * GetHorizontalVelocity()
        );
        Unit.Animator.SetTrigger(Data.JumpFlyAnimation);
        Unit.ApplyGravityUntilAsync(() => IsRunning && !_isHoldButtonStarted && Unit.IsExist).Forget();

        var standstill = 0f;
        while (!_isHoldButtonStarted && standstill < LongestStandstill && (UnitBody.Velocity.Y > 0 || !IsNearGround))
        {
            Unit.ResetSkinLookDirection();
            yield return Wait.Frame;
            if (Data.EnableInputControls)
                Unit.SteerInAir(cameraManager.MainCamera?.Transform, Data.RotateSpeed, Data.JoystickExtraSpeed);
            Unit.TurnVelocityToForward(UnitBody.Velocity);
            var before = UnitBody.Position;
            UnitBody.ApplyVelocity(Clock.Delta);
            standstill = UnitBody.Position.IsNear(before) ? standstill + Clock.Delta : 0;
        }
        if (!_isHoldButtonStarted)
            yield return Wait.For(Land());
    }

    protected override void FinalizeSkill()
    {
        Unit.ResetSkinLookDirection();
        base.FinalizeSkill();
    }

    private float GetHorizontalVelocity() =>
        Data.EnableInputControls ? Unit.SpeedAhead(Data.HorizontalVelocityRange) : Data.JumpForwardVelocity;

    /// A hero who keeps running does not wait for the landing animation.
    private Routine Land()
    {
        var duration = Unit.Animator.SetTrigger(Data.JumpLandingAnimation) * Data.LandingTimeReduce;
        if (UnitBody.HorizontalVelocity.Length() > 0)
            duration = 0;
        for (var time = 0f; time <= duration && !_isHoldButtonStarted; time += Clock.Delta)
        {
            Unit.ResetSkinLookDirection();
            yield return Wait.Frame;
            UnitBody.ApplyVelocity(Clock.Delta);
        }
        Unit.Events.Fire(new UnitLandedSignal(Unit));
    }
}
