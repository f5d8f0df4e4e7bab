namespace Korrin.Units.CoreUnit.Skills;

public sealed class RurorJumpSkillModel : AbstractJumpSkillModel
{
    public JumpAnimationData AirJump { get; init; } = new();
    public float AirJumpHeightMultiplier { get; init; } = 1;
    public float AirJumpHorizontalMultiplier { get; init; } = 1;

    /// Metres a second horizontally: the least and the greatest speed.
    public float MinimalSpeedForJump { get; init; }
    public float MaxSpeedForJump { get; init; }

    /// The animator trigger that is reset before the jump.
    public string ResetTriggerName { get; init; } = "";

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RurorJumpSkill>(unit, this);
}

/// Jumps in the direction of the stick, also in the air.
public sealed class RurorJumpSkill(IUnit unit, RurorJumpSkillModel model, IConfigProviderService configs, ICameraManager cameraManager)
    : ChargedJumpSkill<RurorJumpSkillModel>(unit, model, configs, cameraManager)
{
    protected override Vector2 Steering => Unit.State.StickDirection;

    /// Whether the stick turns the jump in the air. With input controls the direction is set at the start.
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
