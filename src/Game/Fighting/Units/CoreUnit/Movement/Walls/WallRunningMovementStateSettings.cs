namespace Korrin.Units.CoreUnit;

/// Metres, seconds and degrees.
public sealed class WallRunningMovementStateSettings : Asset
{
    public IReadOnlyList<ActiveSkillModel> SkillsToResetCooldown { get; init; } = [];

    /// The skill whose button swings off the wall.
    public ActiveSkillModel? WallRunSkillExecutor { get; init; }

    /// The skill whose button starts the pull up to a roof.
    public ActiveSkillModel? WebZipSkillExecutor { get; init; }

    /// The skill whose button always jumps off.
    public ActiveSkillModel? JumpSkillExecutor { get; init; }

    /// Whether the direction is fixed at first. The stick then gradually gets its full influence.
    public bool LockDirection { get; init; }
    public float UnlockDirectionDuration { get; init; } = 1;
    public Curve UnlockDirectionPattern { get; init; } = Curve.Line(0, 0, 1, 1);

    public float RunSpeed { get; init; } = 12;

    /// Metres a second lost each second by a hero who arrives faster than RunSpeed.
    public float MovementFriction { get; init; } = 5;
    public float MovementAcceleration { get; init; } = 4;

    /// Whether a hero who arrives with the swing button held jumps off when it is released, instead of at the next press.
    public bool JumpByReleaseWebSwingButton { get; init; }

    /// Whether the zip button pulls the hero up the wall or on to the roof.
    public bool EnableLongRoofJump { get; init; }

    /// How far above the body a roof is looked for.
    public float RoofEdgeDistance { get; init; } = 14;

    /// Metres of a pull up the wall that does not reach the roof: at most half of RoofEdgeDistance.
    public float JumpWebDistance
    {
        get => MathF.Min(field, RoofEdgeDistance / 2);
        init;
    } = 7;

    /// The greatest angle in degrees between the camera's direction and the surface ahead.
    public float MaxSurfaceInclinationAngle { get; init; } = 100;
    public ActiveSkillModel? WebSwingSkill { get; init; }
    public ActiveSkillModel? JumpAwaySkill { get; init; }
    public ActiveSkillModel? JumpAwayWebSkill { get; init; }
    public ActiveSkillModel? SimplyJumpWebSkill { get; init; }
    public bool DisableWebSkills { get; init; }

    /// Whether jumps go where the camera looks.
    public bool UseCameraRayForJump { get; init; }

    /// The greatest angle in degrees between the run and straight up at which a jump off the wall is a backflip.
    public float MinimalAngleForBackflip { get; init; } = 30;

    /// Degrees below which a surface counts as a roof.
    public float MaxAngleToJumpOnRoof { get; init; } = 40;
    public float MaxAngleToEdgeJump { get; init; } = 90;

    /// The least upward part of the direction of a jump.
    public float MinimalJumpOutY { get; init; } = 0.5f;

    /// How strongly a jump on to the roof leads over its edge: the part towards the wall, where the run has 1.
    public float MinimalJumpOutOnRoofNormal { get; init; } = 0.4f;

    /// How strongly a jump leads away from the wall: the part of its direction, where the run has 1.
    public float MinimalJumpOutNormal { get; init; } = 0.6f;

    /// How fast the run turns to the camera's direction in a second.
    public float CameraForwardUpdateSpeed { get; init; } = 0.2f;

    /// Smaller changes of the camera's direction do not turn the run.
    public float MinimalCameraForwardDlt { get; init; } = 0.02f;

    /// Metres between body and wall.
    public float WallOffset { get; init; } = 0.4f;

    /// Metres a second lost each second without the stick.
    public float StopMovementSpeed { get; init; } = 0.02f;
    public bool ModifyYMovement { get; init; }
    public Curve YMovementFactor { get; init; } = Curve.Constant(1);
}
