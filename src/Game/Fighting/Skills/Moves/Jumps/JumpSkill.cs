namespace Korrin.Units.CoreUnit.Skills;

public sealed class JumpSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpBeginAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpFlyAnimation { get; init; } = new();

    /// The animation of a jump off nothing; left out, that of any other.
    public AnimatorTriggerInfo? AirJumpFlyAnimation { get; init; }

    /// Metres a second.
    public float JumpVerticalVelocity { get; init; }
    public float JumpForwardVelocity { get; init; }

    /// Seconds that it flies at least; then it falls.
    public float IncreaseVelocityDuration { get; init; }

    /// Whether the player steers in the air.
    public bool EnableInputControls { get; init; }

    /// Metres a second ahead, with the stick to the side and straight ahead.
    public Vector2 HorizontalVelocityRange { get; init; }

    /// Degrees a second.
    public float RotateSpeed { get; init; }

    /// Metres a second, each update.
    public float JoystickExtraSpeed { get; init; }

    /// How many more jumps it has off nothing, until something carries it again.
    public int AirJumps { get; init; } = 1;

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new JumpSkill(unit, this, container.Get<IConfigProviderService>(), container.Get<ICameraManager>());
}

/// Pushes off and rises. Falling and landing are the movement's.
public sealed class JumpSkill(IUnit unit, JumpSkillModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : AbstractActiveSkill<JumpSkillModel>(unit, model, configs)
{
    private readonly AirJumps _airJumps = new(unit, model.AirJumps);
    private Vector3 _cachedVelocity;
    private bool _isOffNothing;

    private Transform? Camera => cameraManager.MainCamera?.Transform;

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        IsStartedBy(family, buttonState) && HasCharges && _airJumps.CanJump;

    /// A run goes on in the air.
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
        // Off nothing it goes as high as off the ground, however deep the fall was.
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
