namespace Korrin.Units.CoreUnit;

/// Seconds and metres.
public sealed class ClimbMoveStateSettings : Asset
{
    /// Animator events that put a limb on the wall.
    public IReadOnlyDictionary<Limb, AnimatorEventId> AttachEvents { get; init; } = new Dictionary<Limb, AnimatorEventId>();

    /// Animator events that take a limb off.
    public IReadOnlyDictionary<Limb, AnimatorEventId> FreeEvents { get; init; } = new Dictionary<Limb, AnimatorEventId>();
    public float AttachDuration { get; init; } = 0.2f;
    public float FreeDuration { get; init; } = 0.2f;

    /// How firmly limbs are held, 0 to 1.
    public float IkPower { get; init; } = 0.4f;
    public float MaxClimbEdgeHeight { get; init; } = 0.5f;

    /// How fast it climbs, as a share of the speed that it wants.
    public float SpeedScale { get; init; } = 0.2f;

    /// How many times a second it rises over what stands out of the wall.
    public float StepSpeed { get; init; } = 1.1f;
    public ActiveSkillModel? ClimbOnRoofSkill { get; init; }
    public ActiveSkillModel? ClimbOnSurfaceSkill { get; init; }
}
