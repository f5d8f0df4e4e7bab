namespace Korrin.Units.CoreUnit.Skills;

public sealed class RurorJumpSkillModel : AbstractJumpSkillModel
{
    public JumpAnimationData AirJump { get; init; } = new();
    public float AirJumpHeightMultiplier { get; init; } = 1;
    public float AirJumpHorizontalMultiplier { get; init; } = 1;

    /// Metres a second across, at least and at most.
    public float MinimalSpeedForJump { get; init; }
    public float MaxSpeedForJump { get; init; }

    /// A trigger that must not be pending.
    public string ResetTriggerName { get; init; } = "";

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RurorJumpSkill>(unit, this);
}

/// Goes where the stick points, and jumps off nothing too.
public sealed class RurorJumpSkill(IUnit unit, RurorJumpSkillModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : ChargedJumpSkill<RurorJumpSkillModel>(unit, model, configs, cameraManager)
{
    protected override Vector2 Steering => Unit.State.StickDirection;

    /// Whether the stick turns the jump in the air; with controls it has aimed already.
    protected override bool CanSteer => !Data.EnableInputControls;

    protected override void OnUse(ButtonState buttonState)
    {
        if (Data.ResetTriggerName != "")
            Unit.Animator.Driver.ResetTrigger(Data.ResetTriggerName);
        base.OnUse(buttonState);
    }

    protected override JumpAnimationData ChooseAnimation(bool isStandstill, bool isGrounded, bool isLeftHand)
    {
        if (isGrounded)
            return isStandstill ? Data.StandstillJump : Data.MoveJump;
        if (!IsWallHanging)
            return Data.AirJump;
        return isLeftHand ? Data.WallLeftJump : Data.WallRightJump;
    }

    protected override Vector3 GetTakeOffVelocity(Vector2 horizontal, float vertical)
    {
        var speed = Math.Clamp(horizontal.Length(), Data.MinimalSpeedForJump, Data.MaxSpeedForJump);
        if (!IsWallHanging && !Unit.State.StickDirection.IsZero())
            UnitBody.Forward = Unit.State.StickDirection.ToVector3();
        var ahead = UnitBody.Forward.Flat.Normalized * speed;
        if (Unit.State.IsOnGround || IsWallHanging)
            return ahead with { Y = vertical };
        return (ahead * Data.AirJumpHorizontalMultiplier) with { Y = vertical * Data.AirJumpHeightMultiplier };
    }
}
