namespace Korrin.Units.CoreUnit;

/// Metres a second and degrees. "Each update" means sixty times a second.
public sealed class FreeFallMoveStateSettings : Asset
{
    public string FallingStateKey { get; init; } = "FallingState";
    public string BeginFallTrigger { get; init; } = "Fall";
    public IReadOnlyList<int> BeginFallIdVariants { get; init; } = [0];
    public IReadOnlyList<ActiveSkillModel> SkillsToResetCooldown { get; init; } = [];

    /// The value of FallingStateVelocityPattern above which a fall ends with a landing.
    public float MinFallingStateToLand { get; init; }

    /// Horizontal speed that is lost in each update.
    public float AirHorizontalFriction { get; init; } = 0.05f;

    /// The least horizontal speed of a fall that started from standing.
    public float MinimalHorizontalVelocity { get; init; }
    public float MaximalHorizontalVelocity { get; init; } = 11;

    /// Speed that the stick gives each update.
    public float StickHorizontalAcceleration { get; init; } = 0.4f;
    public float RotationSpeed { get; init; } = 240;

    /// The animation value of the fall from 0 to 1, over vertical speed ÷ greatest falling speed.
    public Curve FallingStateVelocityPattern { get; init; } = Curve.Line(-0.8f, 1, 0, 0);

    /// The value of FallingStateVelocityPattern from which the fast landings are used.
    public float FastLandingFallingState { get; init; } = 0.5f;

    /// The horizontal speed from which the unit lands running.
    public float RunSpeed { get; init; } = 4;
    public FreeFallLandingConfig SlowLandingConfig { get; init; } = new();
    public FreeFallLandingConfig SlowLandingRunConfig { get; init; } = new();
    public FreeFallLandingConfig FastLandingConfig { get; init; } = new();
    public FreeFallLandingConfig FastLandingRunConfig { get; init; } = new();
    public float WallRunningMaxAngle { get; init; } = 60;

    /// Whether a wall run can start from a fall without the stick pointing at the wall.
    public bool IgnoreJoystick { get; init; } = true;

    /// Whether a wall run can start from a fall without the camera looking at the wall.
    public bool IgnoreCameraForward { get; init; } = true;
    public ActiveSkillModel? WallHangingSkill { get; init; }

    /// Metres above the ground below which a strider falls faster.
    public float StriderAcceleratedFallDistance { get; init; } = 12;

    /// The vertical speed from which a strider falls faster near the ground. Down is negative.
    public float StriderAcceleratedFallTriggerSpeed { get; init; } = -12;

    /// Metres a second gained each second in the faster fall.
    public float StriderAcceleratedFallValue { get; init; } = 60;

    /// The greatest speed of the faster fall.
    public float StriderAcceleratedFallSpeed { get; init; } = 50;
    public float StriderFallJoystickModifierX { get; init; } = 1;
    public float StriderFallJoystickModifierY { get; init; } = 1;

    public FreeFallLandingConfig GetLandingConfig(float fallingState, float speed) =>
        (fallingState >= FastLandingFallingState, speed >= RunSpeed) switch
        {
            (false, false) => SlowLandingConfig,
            (false, true) => SlowLandingRunConfig,
            (true, false) => FastLandingConfig,
            (true, true) => FastLandingRunConfig,
        };
}
