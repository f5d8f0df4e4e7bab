namespace Korrin.Units.CoreUnit;

/// Metres, seconds and degrees.
public sealed class WallRunningMovementStateSettings : Asset
{
    public IReadOnlyList<ActiveSkillModel> SkillsToResetCooldown { get; init; } = [];

    /// The skill whose button swings off the wall.
    public ActiveSkillModel? WallRunSkillExecutor { get; init; }

    /// The skill whose button reaches for a roof above.
    public ActiveSkillModel? WebZipSkillExecutor { get; init; }

    /// The skill whose button always jumps off.
    public ActiveSkillModel? JumpSkillExecutor { get; init; }

    /// Whether the direction is kept at first, and the stick takes over little by little.
    public bool LockDirection { get; init; }
    public float UnlockDirectionDuration { get; init; } = 1;
    public Curve UnlockDirectionPattern { get; init; } = Curve.Line(0, 0, 1, 1);

    public float RunSpeed { get; init; } = 12;
    public float MovementFriction { get; init; } = 5;
    public float MovementAcceleration { get; init; } = 4;

    public bool JumpByReleaseWebSwingButton { get; init; }
    public bool EnableLongRoofJump { get; init; }

    /// How far above the body a roof is looked for.
    public float RoofEdgeDistance { get; init; } = 14;
    public float JumpWebDistance { get; init; } = 7;

    /// Degrees between the camera and what stands in the way.
    public float MaxSurfaceInclinationAngle { get; init; } = 100;
    public ActiveSkillModel? WebSwingSkill { get; init; }
    public ActiveSkillModel? JumpAwaySkill { get; init; }
    public ActiveSkillModel? JumpAwayWebSkill { get; init; }
    public ActiveSkillModel? SimplyJumpWebSkill { get; init; }
    public bool DisableWebSkills { get; init; }

    /// Whether jumps go where the camera looks.
    public bool UseCameraRayForJump { get; init; }

    /// The steepness from which on a run ends with a flip.
    public float MinimalAngleForBackflip { get; init; } = 30;

    /// The lean below which something counts as a roof.
    public float MaxAngleToJumpOnRoof { get; init; } = 40;
    public float MaxAngleToEdgeJump { get; init; } = 90;
    public float MinimalJumpOutY { get; init; } = 0.5f;
    public float MinimalJumpOutOnRoofNormal { get; init; } = 0.4f;
    public float MinimalJumpOutNormal { get; init; } = 0.6f;

    /// The share of the way to where the camera looks that the run turns each second.
    public float CameraForwardUpdateSpeed { get; init; } = 0.2f;
    public float MinimalCameraForwardDlt { get; init; } = 0.02f;

    /// Metres between body and wall.
    public float WallOffset { get; init; } = 0.4f;

    /// Metres a second lost each second without the stick.
    public float StopMovementSpeed { get; init; } = 0.02f;
    public bool ModifyYMovement { get; init; }
    public Curve YMovementFactor { get; init; } = Curve.Constant(1);
}
