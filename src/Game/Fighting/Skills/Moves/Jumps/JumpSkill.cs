namespace Korrin.Units.CoreUnit.Skills;

public sealed class JumpSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpBeginAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpFlyAnimation { get; init; } = new();

    /// The animation of a jump in the air; null for the same one as on the ground.
    public AnimatorTriggerInfo? AirJumpFlyAnimation { get; init; }

    /// Metres a second.
    public float JumpVerticalVelocity { get; init; }
    public float JumpForwardVelocity { get; init; }

    /// The least duration of the flight in seconds, before the fall begins.
    public float IncreaseVelocityDuration { get; init; }

    /// Whether the player steers in the air.
    public bool EnableInputControls { get; init; }

    /// Metres a second ahead: X with the stick to the side, Y with the stick straight ahead.
    public Vector2 HorizontalVelocityRange { get; init; }

    /// Degrees a second.
    public float RotateSpeed { get; init; }

    /// Metres a second that are added in each update.
    public float JoystickExtraSpeed { get; init; }

    /// The number of further jumps in the air, until the unit touches a surface or a thread again.
    public int AirJumps { get; init; } = 1;

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new JumpSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<ICameraManager>());
}

/// Pushes off and rises. Falling and landing are done by the movement states.
public sealed class JumpSkill(IUnit unit, JumpSkillModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : AbstractActiveSkill<JumpSkillModel>(unit, model, configs)
{
    private readonly AirJumps _airJumps = new(unit, model.AirJumps);
    private Vector3 _cachedVelocity;
    private bool _isOffNothing;

    private Transform? Camera => cameraManager.MainCamera?.Transform;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        IsStartedBy(family, buttonState) && HasCharges && _airJumps.CanJump;

    /// The speed of a run is kept in the air.
    protected override void OnBeforeUse(ButtonState buttonState)
    {
        _isOffNothing = _airJumps.Jump();
        _cachedVelocity = UnitBody.Velocity;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        UnitBody.Velocity = _cachedVelocity;
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (Unit.HasAttribute(UnitAttributesUtility.OnPillar))
            Unit.TurnOffPillar(Camera);
        yield return Wait.For(StartTrigger(Data.JumpBeginAnimation));
        var duration = MathF.Max(
            Data.IncreaseVelocityDuration,
            Unit.Animator.SetTrigger(_isOffNothing && Data.AirJumpFlyAnimation is { } flip ? flip : Data.JumpFlyAnimation)
        );
        // The vertical speed is replaced, so a jump in the air is as high as one from the ground, even during a fast fall.
        Unit.TurnVelocityToForward(
            UnitBody.Velocity.Flat + UnitBody.Transform.Up * Data.JumpVerticalVelocity + UnitBody.Forward * GetHorizontalVelocity()
        );
        for (var time = 0f; time <= duration; time += Clock.Delta)
        {
            if (Data.EnableInputControls)
                Steer();
            Unit.TurnVelocityToForward(UnitBody.Velocity);
            UnitBody.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
            UnitBody.ApplyGravity(Clock.Delta);
            Unit.ResetSkinLookDirection();
            CanBeInterrupted = _airJumps.CanJumpOffNothing;
        }
    }

    protected override void FinalizeSkill()
    {
        CanBeInterrupted = false;
        base.FinalizeSkill();
    }

    private float GetHorizontalVelocity() =>
        Data.EnableInputControls ? Unit.SpeedAhead(Data.HorizontalVelocityRange) : Data.JumpForwardVelocity;

    private void Steer()
    {
        Unit.RotateByInput(Unit.State.MoveDirection, Camera, Data.RotateSpeed);
        UnitBody.Velocity += Unit.State.MoveDirection.ToVector3() * (Data.JoystickExtraSpeed * Clock.Scale);
    }
}
