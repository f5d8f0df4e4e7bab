namespace Korrin.Units.CoreUnit.Skills;

/// Follows an enemy into the air, strikes there and comes down.
public sealed class AirLauncherAttackSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpPrepareAnimation { get; init; } = new();

    /// The animation is stretched to the time of the way up.
    public AnimatorTriggerInfo JumpAnimation { get; init; } = new();

    /// The share of the way over the share of the time.
    public Curve JumpCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The victim's animations on the way up and when hit there.
    public AnimatorTriggerInfo LaunchedAnimation { get; init; } = new("LaunchUp");
    public AnimatorTriggerInfo HitInAirAnimation { get; init; } = new("LaunchUp", 2);

    /// Metres that both rise.
    public float LaunchHeight { get; init; }

    /// The least distance in metres between the centres of the bodies.
    public float DistanceBetweenUnits { get; init; }

    /// The blows in the air. The last one also finishes a victim that has died before.
    public IReadOnlyList<AnimatorTriggerInfo> AttackAnimations { get; init; } = [];

    /// How the hero lands, by the number of blows.
    public IReadOnlyList<AnimatorTriggerInfo> LandAnimations { get; init; } = [];
    public required ComboModel AttackCombo { get; init; }

    /// The numbers of hits after which a press adds another blow.
    public IReadOnlyList<int> AvailableForContinueAttackIndexes { get; init; } = [0, 1, 2, 4];
    public IReadOnlyList<ContinueAirLauncherHit> HitsForExit { get; init; } = [];

    /// Metres above the floor. Below this height the hero lands, above it the hero hovers.
    public float MinHoverHeight { get; init; } = 0.5f;
    public float HoverTime { get; init; } = 1;

    /// Metres that the hero sinks while hovering.
    public float HoverHeight { get; init; } = 0.3f;
    public Curve HoverCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The animation speed while hovering.
    public Curve HoverAnimationsSlowDownCurve { get; init; } = Curve.Constant(1);
    public float AnimationsSlowDownFactor { get; init; } = 1;

    /// The share of the hover after which the fall begins.
    public float DelayBeforeFalling { get; init; } = 0.2f;
    public AnimatorTriggerInfo BeginFall { get; init; } = new("Fall", 1);

    public override SkillManner Manner => SkillManner.Attack;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new AirLauncherAttackSkill(unit, this, container.Get<IConfigProviderService>());

    /// The victim's animations when the blow `AttackIndex` is the last one: the numbers of a hit and of a knock-down.
    public sealed record ContinueAirLauncherHit
    {
        public int AttackIndex { get; init; }
        public int HitIndex { get; init; }
        public int KnockDownIndex { get; init; }
    }
}
