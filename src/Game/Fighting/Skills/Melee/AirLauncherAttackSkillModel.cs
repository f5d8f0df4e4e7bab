namespace Korrin.Units.CoreUnit.Skills;

/// Up with an enemy, blows in the air, and down.
public sealed class AirLauncherAttackSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo JumpPrepareAnimation { get; init; } = new();

    /// Takes as long as the way up.
    public AnimatorTriggerInfo JumpAnimation { get; init; } = new();

    /// The share of the way over the share of the time.
    public Curve JumpCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The victim on its way up, and hit there.
    public AnimatorTriggerInfo LaunchedAnimation { get; init; } = new("LaunchUp");
    public AnimatorTriggerInfo HitInAirAnimation { get; init; } = new("LaunchUp", 2);

    /// Metres that both rise.
    public float LaunchHeight { get; init; }

    /// Metres from middle to middle, at least.
    public float DistanceBetweenUnits { get; init; }

    /// The blows in the air; the last one also finishes off who has died on the way.
    public IReadOnlyList<AnimatorTriggerInfo> AttackAnimations { get; init; } = [];

    /// How the hero lands, by the number of blows.
    public IReadOnlyList<AnimatorTriggerInfo> LandAnimations { get; init; } = [];
    public required ComboModel AttackCombo { get; init; }

    /// After how many hits a press brings another one.
    public IReadOnlyList<int> AvailableForContinueAttackIndexes { get; init; } = [0, 1, 2, 4];
    public IReadOnlyList<ContinueAirLauncherHit> HitsForExit { get; init; } = [];

    /// Metres; who is nearer to the floor lands, who is higher hovers.
    public float MinHoverHeight { get; init; } = 0.5f;
    public float HoverTime { get; init; } = 1;

    /// Metres that it sinks meanwhile.
    public float HoverHeight { get; init; } = 0.3f;
    public Curve HoverCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// How fast the body moves while it hovers.
    public Curve HoverAnimationsSlowDownCurve { get; init; } = Curve.Constant(1);
    public float AnimationsSlowDownFactor { get; init; } = 1;

    /// The share of the hover after which the fall begins.
    public float DelayBeforeFalling { get; init; } = 0.2f;
    public AnimatorTriggerInfo BeginFall { get; init; } = new("Fall", 1);

    public override SkillManner Manner => SkillManner.Attack;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new AirLauncherAttackSkill(unit, this, container.Get<IConfigProviderService>());

    /// How the victim goes down when this blow is the last.
    public sealed record ContinueAirLauncherHit
    {
        public int AttackIndex { get; init; }
        public int HitIndex { get; init; }
        public int KnockDownIndex { get; init; }
    }
}
