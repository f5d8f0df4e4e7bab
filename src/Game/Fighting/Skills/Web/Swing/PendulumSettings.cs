/*
 * Hands the pendulum its tuning values, read from the skill's model at each access, and picks the
 * tap variant where the model has two. Gravity and the tap flag are fixed at creation, so one
 * swing keeps its mode to the end.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// What one swing takes from its skill. Metres, seconds and degrees.
public readonly struct PendulumSettings(Vector3 gravity, WebSwingingSkillModel model, bool isTapEnabled)
{
    /// <summary>
    /// At 1, a force and its acceleration are the same number, so Pendulum can add force times time
    /// straight to the velocity.
    /// </summary>
    public const float Mass = 1;

    public Vector3 Gravity { get; } = gravity;
    public float FloorDetectDistance => model.FloorDetectDistance;
    public float BuildingDetectDistance => model.BuildingDetectDistance;
    public float VelocityLimit => model.VelocityLimit;

    /// How slowly the body follows the forces: higher values are slower.
    public float VelocityChangeSpeed => isTapEnabled ? model.VelocityChangeSpeedTap : model.VelocityChangeSpeed;
    public float RopeLenghtChangeSpeed => model.RopeLenghtChangeSpeed;
    public float CameraImpactPower => model.CameraImpact;
    public float StickImpactPower => isTapEnabled ? model.StickForceTap : model.StickForce;
    public float RopeMinimalCutLength => model.WebMinimalCutLength;
    public float AirDrag => model.AirDrag;
    public float SidePull => model.SidePull;

    /// <summary>
    /// The angle is signed, so the pattern can pull differently on the way down and on the way up.
    /// </summary>
    public float GetTensionPower(float angle) => model.TensionPower * model.TensionPowerPattern.At(angle);

    public float FloorReverseForce(float distance) => model.GetFloorReverseForce(distance);

    public float BuildingReverseForce(float distance, float velocity, float angle) =>
        model.GetBuildingReverseForce(distance, velocity, angle);
}
