namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class LevaraSkillModel : SpellSkillModel
{
    /// The hero's animations while the target is held in the air, and when it is put down.
    public AnimatorTriggerInfo SkillLoopAnimationTrigger { get; init; } = new();
    public AnimatorTriggerInfo SkillEndAnimationTrigger { get; init; } = new();
    public string AnimatorEventTriggerName { get; init; } = AnimatorEventsConfig.SHOOT;

    /// The condition for units that can be lifted.
    public required IUnitCondition LiftCondition { get; init; }

    public float MoveUpDuration { get; init; } = 0.25f;
    public Curve MoveUpCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public float MoveHeight { get; init; } = 7;

    /// The damage of a tap, with the reaction after the way up.
    public DamageObject SkillImpactDamage { get; init; } = new();
    public AnimatorTriggerInfo LevitationAnimation { get; init; } = new();

    /// Seconds that the target hangs in the air after a tap.
    public float LevitationDuration { get; init; }

    /// The movement of a hanging unit that is slammed on the ground while the button is held again.
    public AnimationCurveRagdollBehaviourConfig EnemyHitRagdollBehaviour { get; init; } = new();

    // The line from the wand, and the line that shows the landing point.
    public required Material SpringMaterial { get; init; }
    public Gradient? SpringColors { get; init; }
    public float SpringRayWidth { get; init; } = 0.3f;
    public required Material GroundRayMaterial { get; init; }
    public float GroundRayWidth { get; init; } = 0.1f;

    // How the camera input moves the target. Moving it down is easier than moving it up.
    public float VerticalMoveSpeed { get; init; } = 5;
    public float HorizontalMoveSpeed { get; init; } = 5;
    public float SwipeSmoothing { get; init; } = 0.8f;
    public float LevitationGravity { get; init; } = 3;
    public float MaxFollowDistance { get; init; } = 3;
    public float MaxMoveVelocity { get; init; } = 30;

    /// Metres above which the spell loses its target.
    public float MaxLevitationHeight { get; init; } = 20;

    /// How hard a lifted unit must be shaken to show the effect below.
    public AccelerometerShakeRagdollBehaviourConfig Shake { get; init; } = new();
    public float ShakeMagnitude { get; init; } = 1.5f;
    public EffectId? ShakeEffectId { get; init; }

    public float CameraFramingSpeed { get; init; } = 8;
    public float CameraDeadZoneX { get; init; } = 0.5f;
    public float CameraDeadZoneY { get; init; } = 0.5f;
    public Vector3 CameraOffset { get; init; }

    /// The height or the speed from which a landing does damage.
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
