namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class LevaraSkillModel : SpellSkillModel
{
    /// The wizard's animations while somebody is held up, and when they are set down.
    public AnimatorTriggerInfo SkillLoopAnimationTrigger { get; init; } = new();
    public AnimatorTriggerInfo SkillEndAnimationTrigger { get; init; } = new();
    public string AnimatorEventTriggerName { get; init; } = AnimatorEventsConfig.SHOOT;

    /// Who can be lifted at all.
    public required IUnitCondition LiftCondition { get; init; }

    public float MoveUpDuration { get; init; } = 0.25f;
    public Curve MoveUpCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public float MoveHeight { get; init; } = 7;

    /// The hit of a tap, with what comes after the flight up.
    public DamageObject SkillImpactDamage { get; init; } = new();
    public AnimatorTriggerInfo LevitationAnimation { get; init; } = new();

    /// Seconds that they hang there after a tap.
    public float LevitationDuration { get; init; }

    /// How they go up and down, hitting the ground, when the button is held on them again up there.
    public AnimationCurveRagdollBehaviourConfig EnemyHitRagdollBehaviour { get; init; } = new();

    // The line from the wand, and the one that shows where it would come down.
    public required Material SpringMaterial { get; init; }
    public Gradient? SpringColors { get; init; }
    public float SpringRayWidth { get; init; } = 0.3f;
    public required Material GroundRayMaterial { get; init; }
    public float GroundRayWidth { get; init; } = 0.1f;

    // How the player's hand on the camera leads it. Down is easier than up.
    public float VerticalMoveSpeed { get; init; } = 5;
    public float HorizontalMoveSpeed { get; init; } = 5;
    public float SwipeSmoothing { get; init; } = 0.8f;
    public float LevitationGravity { get; init; } = 3;
    public float MaxFollowDistance { get; init; } = 3;
    public float MaxMoveVelocity { get; init; } = 30;

    /// The height above which it slips away.
    public float MaxLevitationHeight { get; init; } = 20;

    /// How hard somebody must be led about to lose something.
    public AccelerometerShakeRagdollBehaviourConfig Shake { get; init; } = new();
    public float ShakeMagnitude { get; init; } = 1.5f;
    public EffectId? ShakeEffectId { get; init; }

    public float CameraFramingSpeed { get; init; } = 8;
    public float CameraDeadZoneX { get; init; } = 0.5f;
    public float CameraDeadZoneY { get; init; } = 0.5f;
    public Vector3 CameraOffset { get; init; }

    /// The height from which on a landing hurts, or the speed.
    public float GroundSlamMinHeight { get; init; } = 2;
    public float GroundSlamMinVelocity { get; init; } = 15;
    public EffectId? GroundSlamEffectId { get; init; }
    public DamageObject GroundSlamDamage { get; init; } = new();
    public float GroundSlamSplashRadius { get; init; } = 2;
    public HapticPresetType GroundSlamHapticPreset { get; init; } = HapticPresetType.HeavyImpact;

    public EffectId? StartEffectId { get; init; }
    public EffectId? LoopEffectId { get; init; }

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LevaraSkill>(unit, this);
}
