namespace Korrin.Units.CoreUnit;

/// Seconds and metres.
public sealed class ClimbMoveStateSettings : Asset
{
    /// The animator events that attach a limb to the wall.
    public IReadOnlyDictionary<Limb, AnimatorEventId> AttachEvents { get; init; } = new Dictionary<Limb, AnimatorEventId>();

    /// The animator events that detach a limb.
    public IReadOnlyDictionary<Limb, AnimatorEventId> FreeEvents { get; init; } = new Dictionary<Limb, AnimatorEventId>();
    public float AttachDuration { get; init; } = 0.2f;
    public float FreeDuration { get; init; } = 0.2f;

    /// The weight of the limbs' inverse kinematics, from 0 to 1.
    public float IkPower { get; init; } = 0.4f;
    public float MaxClimbEdgeHeight { get; init; } = 0.5f;

    /// The climbing speed as a share of the wanted speed.
    public float SpeedScale { get; init; } = 0.2f;

    /// The share of an obstacle's height by which the unit rises in a second.
    public float StepSpeed { get; init; } = 1.1f;
    public ActiveSkillModel? ClimbOnRoofSkill { get; init; }
    public ActiveSkillModel? ClimbOnSurfaceSkill { get; init; }
}
