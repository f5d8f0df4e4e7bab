using Utility.ValueTransitions;

namespace Korrin.Units.CoreUnit;

/// How a hover feels: metres a second and degrees.
public sealed class FloatInAirMovementStateSettings : Asset
{
    /// The skill whose button climbs.
    public ActiveSkillModel? AltitudeIncreasingSkill { get; init; }

    /// The skill whose button sinks.
    public ActiveSkillModel? AltitudeReductionSkill { get; init; }

    /// The skill whose button flies faster.
    public ActiveSkillModel? FlightBoostSkill { get; init; }

    /// The broom of whoever has chosen none yet.
    public EquipmentId? SpareBroom { get; init; }

    public float VerticalSpeed { get; init; } = 9;
    public float AscentSpeedMultiplier { get; init; } = 1;
    public float DescentSpeedMultiplier { get; init; } = 1;
    public float HorizontalSpeed { get; init; } = 14;
    public float FlightBoostSpeedMultiplier { get; init; } = 2;
    public float FlightBoostChangeSpeed { get; init; } = 3;

    /// Metres a second gained each second.
    public float Acceleration { get; init; } = 24;
    public Curve AccelerationBySpeedCurve { get; init; } = Curve.Constant(1);
    public float Deceleration { get; init; } = 30;
    public FloatTransitionSettings VelocityTransitionSettings { get; init; } = new(1, Curve.Constant(0), 1);

    /// The higher, the faster it turns.
    public float FlightTurnSpeed { get; init; } = 6;
    public float TiltTurnSpeed { get; init; } = 6;
    public float TurnInertiaCompensation { get; init; } = 0.5f;
    public float MaxPitchAngle { get; init; } = 30;
    public float MaxRollAngle { get; init; } = 25;
    public float MaxYawOffsetAngle { get; init; } = 15;
    public float AdditionalClimbPitchAngle { get; init; } = 12;
    public float AdditionalDescentPitchAngle { get; init; } = 12;

    /// The dive of the nose, over how level the way is: 0 straight up or down, 1 level.
    public Curve? AdditionalDivePitchByHorizonDot { get; init; } = new(new CurveKey(0, 1), new CurveKey(1, 0));

    /// Degrees from straight up or down within which the camera must look for the stick to climb or sink.
    public float IgnoreVerticalMovementAngle { get; init; } = 78;

    /// The same over a fight, where the camera looks down by itself.
    public float IgnoreVerticalMovementAngleOverFight { get; init; } = 35;
    public float AscentCameraPitchSensitivity { get; init; } = 1.8f;
    public float DescentCameraPitchSensitivity { get; init; } = 1.2f;

    /// The first item that the player has chosen counts.
    public IReadOnlyList<EquipmentSpeedScaleConfig> EquipmentSpeedScales { get; init; } = [];

    public string FlyXDirectionParameterName { get; init; } = "FlyX";
    public string FlyYDirectionParameterName { get; init; } = "FlyY";
    public string FlyZDirectionParameterName { get; init; } = "FlyZ";
    public float AnimationValueMultiplier { get; init; } = 1;
    public string FlyParameterTrigger { get; init; } = "Fly";
    public int FlyParameterId { get; init; }
    public FloatTransitionSettings InertiaTransitionSettings { get; init; } = new(3, Curve.Constant(0), 1);
    public IReadOnlyList<AnimatorEventId> EnterAnimationTags { get; init; } = [];
    public IReadOnlyList<AnimatorEventId> ExitAnimationTags { get; init; } = [];
    public float MinTrailsSpeed { get; init; } = 5;
    public AvatarMeshElement WindTrailMeshElement { get; init; } = AvatarMeshElement.WindTrails;
}

public sealed record EquipmentSpeedScaleConfig
{
    public EquipmentId EquipmentId { get; init; } = new();
    public float SpeedScale { get; init; } = 1;
}
