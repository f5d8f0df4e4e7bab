namespace Korrin.Units.CoreUnit.Skills;

/// The settings for travelling on threads, in metres, seconds and degrees; speeds in metres a second. Values that end in Tap replace the
/// others while a tap is enough to swing.
public sealed class WebSwingingSkillModel : ActiveSkillModel
{
    public IUnitCondition? RunSkillCondition { get; init; }

    /// No thread is shot while the hero rises faster than this.
    public float MaxYVelocityCondition { get; init; }

    // When the hero lets go automatically, and whether the next swing follows.
    public bool AutoSwinging { get; init; }
    public float AngleForAutoWebSwinging { get; init; }
    public float AngleForAutoWebSwingingTap { get; init; }

    /// After the lowest point the hero lets go when the speed falls below this share of the highest speed.
    public float SpeedDecreeseForAutoWebSwinging { get; init; } = 0.9f;

    /// Seconds after a tap during which the hero does not let go.
    public float CheckReleaseTimer { get; init; }

    public float JumpFromPillarSpeed { get; init; }

    /// The jump from the ground into the air.
    public JumpSkillModel? JumpModel { get; init; }

    public EffectPreset? WebShootLeftHandEffect { get; init; }
    public EffectPreset? WebShootRightHandEffect { get; init; }
    public SoundKey? WebShootSound { get; init; }
    public string WebSwingAnimationTriggerKey { get; init; } = "WebSwinging";
    public string WebSwingAnimationTriggerIdKey { get; init; } = "WebSwingingId";
    public IReadOnlyList<WebSwingAnimationConfig> WebSwingAnimationConfigs { get; init; } = [];
    public string SwingAngleStateKey { get; init; } = "WebSwingAngle";
    public bool ShowWebSpawnAnimation { get; init; }
    public AnimatorTriggerInfo? LeftHandWebRelease { get; init; }
    public AnimatorTriggerInfo? RightHandWebRelease { get; init; }
    public IReadOnlyList<WebSwingCompleteConfig> CompleteSwingConfigs { get; init; } = [];

    /// The threads of one swing.
    public IReadOnlyList<MathWebConfig> WebSet { get; init; } = [];

    /// Seconds that a released thread remains.
    public float WebLifetime { get; init; } = 1;

    // Letting go, over the angle.
    /// Degrees above the horizon.
    public Curve ReleaseVelocityDirection { get; init; } = Curve.Constant(0);

    /// The speed that is won by letting go.
    public Curve ReleaseVelocityForce { get; init; } = Curve.Constant(0);
    public float ReleaseVelocityMinimalY { get; init; }
    public float ReleaseVelocityMinimalYTap { get; init; }
    public float VelocityScale { get; init; } = 1;
    public Curve ScaleVelocityAnglePattern { get; init; } = Curve.Constant(1);

    // The swing.
    public float SwingInitialSpeedScale { get; init; } = 1.3f;

    /// Whether a swing starts without the speed that the hero had before.
    public bool ResetSpeed { get; init; }
    public float VelocityMinimal { get; init; }
    public float VelocityMinimalTap { get; init; }
    public float VelocityLimit { get; init; }

    /// The share of the speed that is lost on each metre. It limits the speed of heroes who do not let go in time.
    public float AirDrag { get; init; }
    public float TensionPower { get; init; } = 1.1f;
    public Curve TensionPowerPattern { get; init; } = Curve.Constant(1);

    /// How much a thread pulls to the side that it hangs on: 0 straight ahead, 1 like any rope.
    public float SidePull { get; init; }

    /// Degrees a second that the swing turns in the direction of the stick, or without it in the camera's direction.
    public float CameraImpact { get; init; }
    public float RotationSpeed { get; init; }
    public float AnimationAngleSpeed { get; init; }
    public float RopeLenghtChangeSpeed { get; init; }

    /// Metres at least between the lowest point and the ground.
    public float WebMinimalCutLength { get; init; }
    public float VelocityChangeSpeed { get; init; }
    public float VelocityChangeSpeedTap { get; init; }

    /// Metres a second that the stick adds per second.
    public float StickForce { get; init; }
    public float StickForceTap { get; init; }

    // Walls push the hero away. The curves run over the share of the distance, the share of the greatest speed, and the angle to the wall.
    public float BuildingDetectDistance { get; init; }
    public float BuildingReverseForce { get; init; }
    public float BuildingForceScale { get; init; } = 3;
    public Curve BuildingForceScalePattern { get; init; } = Curve.Constant(1);
    public Curve BuildingForcePattern { get; init; } = Curve.Constant(1);
    public Curve BuildingForceAnglePattern { get; init; } = Curve.Constant(1);

    // Near the ground the thread gets shorter. The curve runs over the share of the distance.
    public float FloorDetectDistance { get; init; }
    public float FloorReverseForce { get; init; }
    public Curve FloorForcePattern { get; init; } = Curve.Constant(1);

    public override SkillManner Manner => SkillManner.Leap;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebSwingingSkill>(unit, this);

    public float GetFloorReverseForce(float distance) => FloorReverseForce * FloorForcePattern.At(distance / FloorDetectDistance);

    public float GetBuildingReverseForce(float distance, float velocity, float angle) =>
        BuildingReverseForce
        * BuildingForceScale
        * BuildingForceAnglePattern.At(angle)
        * BuildingForcePattern.At(distance / BuildingDetectDistance)
        * BuildingForceScalePattern.At(velocity / VelocityLimit);

    public float GetVelocityScaleForAngle(float angle) => VelocityScale * ScaleVelocityAnglePattern.At(angle);

    /// The velocity after letting go: the previous speed plus a bonus, turned upwards.
    public Vector3 GetReleaseVelocity(float angle, Vector3 currentVelocity)
    {
        var (sin, cos) = MathF.SinCos(float.Radians(ReleaseVelocityDirection.At(angle)));
        var ahead = currentVelocity.Flat.Normalized;
        var direction = ahead.HasLength ? ahead * cos + Vector3.Up * sin : Vector3.Zero;
        return direction * (currentVelocity.Length() + ReleaseVelocityForce.At(angle));
    }

    /// The release velocity with its vertical part changed by `vertical`, and with all limits applied.
    public Vector3 GetLaunch(float angle, Vector3 currentVelocity, Func<float, float> vertical)
    {
        var velocity = GetReleaseVelocity(angle, currentVelocity);
        velocity.Y = vertical(velocity.Y);
        return velocity.Normalized * MathF.Min(velocity.Length() * GetVelocityScaleForAngle(angle), VelocityLimit);
    }

    public WebSwingCompleteConfig? GetCompleteConfig(float angle, IRandomService randomService) =>
        AnyOf(CompleteSwingConfigs, config => config.AngleBorders.IsBetween(angle), randomService);

    public WebSwingAnimationConfig? GetSwingAnimationId(WebSwingHand hand, IRandomService randomService) =>
        AnyOf(
            WebSwingAnimationConfigs,
            config => hand == WebSwingHand.Left ? config.CanBeUsedForLeftHand : config.CanBeUsedForRightHand,
            randomService
        );

    private static T? AnyOf<T>(IReadOnlyList<T> all, Func<T, bool> fits, IRandomService randomService)
        where T : class
    {
        var fitting = all.Where(fits).ToArray();
        return fitting.Length == 0 ? null : fitting[randomService.Range(0, fitting.Length)];
    }
}
