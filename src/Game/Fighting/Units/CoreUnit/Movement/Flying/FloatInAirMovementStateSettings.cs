using Utility.ValueTransitions;

namespace Korrin.Units.CoreUnit;

/// Settings for hovering, in metres a second and degrees.
public sealed class FloatInAirMovementStateSettings : Asset
{
    /// The skill whose button makes the unit climb.
    public ActiveSkillModel? AltitudeIncreasingSkill { get; init; }

    /// The skill whose button makes the unit sink.
    public ActiveSkillModel? AltitudeReductionSkill { get; init; }

    /// The skill whose button makes the unit fly faster.
    public ActiveSkillModel? FlightBoostSkill { get; init; }

    /// The broom for a hero without a chosen one.
    public EquipmentId? SpareBroom { get; init; }

    public float VerticalSpeed { get; init; } = 9;
    public float AscentSpeedMultiplier { get; init; } = 1;
    public float DescentSpeedMultiplier { get; init; } = 1;
    public float HorizontalSpeed { get; init; } = 14;
    public float FlightBoostSpeedMultiplier { get; init; } = 2;
    public float FlightBoostChangeSpeed { get; init; } = 3;

    /// Metres a second per second.
    public float Acceleration { get; init; } = 24;
    public Curve AccelerationBySpeedCurve { get; init; } = Curve.Constant(1);
    public float Deceleration { get; init; } = 30;
    public FloatTransitionSettings VelocityTransitionSettings { get; init; } = new(1, Curve.Constant(0), 1);

    /// Higher values turn faster.
    public float FlightTurnSpeed { get; init; } = 6;
    public float TiltTurnSpeed { get; init; } = 6;
    public float TurnInertiaCompensation { get; init; } = 0.5f;
    public float MaxPitchAngle { get; init; } = 30;
    public float MaxRollAngle { get; init; } = 25;
    public float MaxYawOffsetAngle { get; init; } = 15;
    public float AdditionalClimbPitchAngle { get; init; } = 12;
    public float AdditionalDescentPitchAngle { get; init; } = 12;

    /// The downward pitch of the body over the direction: 0 straight up or down, 1 horizontal.
    public Curve? AdditionalDivePitchByHorizonDot { get; init; } = new(new CurveKey(0, 1), new CurveKey(1, 0));

    /// The stick changes the height only if the camera's direction is within this many degrees of straight up or down.
    public float IgnoreVerticalMovementAngle { get; init; } = 78;

    /// Replaces IgnoreVerticalMovementAngle over a fight, where the camera looks down by itself.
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
