namespace Korrin.Units.CoreUnit.Skills;

/// A jump that is the higher the longer its button is held.
public abstract class AbstractJumpSkillModel : ActiveSkillModel
{
    public JumpAnimationData StandstillJump { get; init; } = new();
    public JumpAnimationData MoveJump { get; init; } = new();
    public JumpAnimationData WallLeftJump { get; init; } = new();
    public JumpAnimationData WallRightJump { get; init; } = new();

    /// Metres a second upwards. Below this speed the fall begins.
    public float VelocityToExit { get; init; } = 10;

    /// Metres.
    public float MinJumpHeight { get; init; }
    public float MaxJumpHeight { get; init; }

    /// Seconds of holding that give the highest jump.
    public float HighJumpHoldTime { get; init; }

    /// Whether the player steers in the air.
    public bool EnableInputControls { get; init; }

    /// Degrees a second.
    public float RotateSpeed { get; init; }

    /// Metres a second that are added in each update.
    public float JoystickExtraSpeed { get; init; } = 0.25f;

    /// The number of further jumps in the air, until the unit touches a surface or a thread again.
    public int AirJumps { get; init; }
    public GroundedAccelerationMovementSettings? AccelerateSettings { get; init; }

    /// Whether the stick defines the direction of a jump from a wall.
    public bool EnableStickBasedJumpDirection { get; init; }
    public float StickHorizontalSpeed { get; init; }

    public override SkillManner Manner => SkillManner.Leap;
}
