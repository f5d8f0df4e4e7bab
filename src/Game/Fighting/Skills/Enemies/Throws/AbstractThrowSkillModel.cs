namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public abstract class AbstractThrowSkillModel : ActiveSkillModel
{
    /// The object that is held in the hand and thrown.
    public required SceneObject ThrowObject { get; init; }
    public HumanBone SpawnProjectileBone { get; init; } = HumanBone.LeftHand;

    /// The name of the bone that holds the object, for bodies with other bones than human ones.
    public string MeshSpawnBonePath { get; init; } = "";
    public required AnimatorTriggerInfo ThrowTrigger { get; init; }

    /// Seconds before the animation.
    public float ThrowDelay { get; init; }

    /// The distance for which a flight takes FlyDuration.
    public float OptimalThrowDistance { get; init; } = 8;
    public float FlyDuration { get; init; } = 1;

    /// The shortest flight in seconds, so that near targets can still step aside.
    public float ShortestFlight { get; init; } = 0.7f;
    public float MaxHeight { get; init; } = 3;
    public Curve HeightCurve { get; init; } = new(new CurveKey(0, 0, 4, 4), new CurveKey(0.5f, 1), new CurveKey(1, 0, -4, -4));

    /// Metres that it flies without a target.
    public float ThrowDistance { get; init; } = 5;

    /// Whether it ignores collisions on its way.
    public bool DisableCollisionsDetect { get; init; }

    /// The marker on the ground where it will break.
    public EffectId? Mark { get; init; } = DangerMark.Usual;
    public float MarkSize { get; init; } = 2;

    /// Seconds of a flight, in proportion to the distance.
    public float GetFlightSeconds(float distance) => MathF.Max(FlyDuration * distance / OptimalThrowDistance, ShortestFlight);
}
