namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public abstract class AbstractThrowSkillModel : ActiveSkillModel
{
    /// What lies in the hand and is thrown.
    public required SceneObject ThrowObject { get; init; }
    public HumanBone SpawnProjectileBone { get; init; } = HumanBone.RightHand;
    public required AnimatorTriggerInfo ThrowTrigger { get; init; }

    /// Seconds before the animation.
    public float ThrowDelay { get; init; }

    /// The distance for which a flight takes the time below.
    public float OptimalThrowDistance { get; init; } = 8;
    public float FlyDuration { get; init; } = 1;

    /// The shortest flight: whoever stands near can still step aside.
    public float ShortestFlight { get; init; } = 0.7f;
    public float MaxHeight { get; init; } = 3;
    public Curve HeightCurve { get; init; } = new(new CurveKey(0, 0, 4, 4), new CurveKey(0.5f, 1), new CurveKey(1, 0, -4, -4));

    /// How far it goes with nobody to throw it at.
    public float ThrowDistance { get; init; } = 5;

    /// Whether it flies on through all that would break it on its way.
    public bool DisableCollisionsDetect { get; init; }

    /// The sign on the ground where it will break.
    public EffectId? Mark { get; init; } = DangerMark.Usual;
    public float MarkSize { get; init; } = 2;

    /// Seconds of a flight: twice as far takes twice as long.
    public float GetFlightSeconds(float distance) => MathF.Max(FlyDuration * distance / OptimalThrowDistance, ShortestFlight);
}
