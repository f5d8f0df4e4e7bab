namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public abstract class AbstractThrowSkillModel : ActiveSkillModel
{
    /// What lies in the hand and is thrown.
    public required SceneObject ThrowObject { get; init; }
    public HumanBone SpawnProjectileBone { get; init; } = HumanBone.RightHand;
    public required AnimatorTriggerInfo ThrowTrigger { get; init; }

    /// Before the animation.
    public float ThrowDelay { get; init; }

    /// So far it takes the time below.
    public float OptimalThrowDistance { get; init; } = 8;
    public float FlyDuration { get; init; } = 1;

    /// Whoever stands near can still step aside.
    public float ShortestFlight { get; init; } = 0.7f;
    public float MaxHeight { get; init; } = 3;
    public Curve HeightCurve { get; init; } = new(new CurveKey(0, 0, 4, 4), new CurveKey(0.5f, 1), new CurveKey(1, 0, -4, -4));

    /// With nobody to throw it at.
    public float ThrowDistance { get; init; } = 5;

    /// Nothing on its way breaks it.
    public bool DisableCollisionsDetect { get; init; }

    /// Shows on the ground where it will break.
    public EffectId? Mark { get; init; } = DangerMark.Usual;
    public float MarkSize { get; init; } = 2;

    /// Twice as far takes twice as long.
    public float GetFlightSeconds(float distance) => MathF.Max(FlyDuration * distance / OptimalThrowDistance, ShortestFlight);
}
