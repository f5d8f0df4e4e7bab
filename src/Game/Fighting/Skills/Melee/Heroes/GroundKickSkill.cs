/*
 * Plays a kick animation and, when that animation raises the configured event, shakes the camera
 * and launches one projectile for each configured angle. The model holds the settings and creates
 * the skill. SkillSequence only starts the animation; the waves depend on AnimatorEventsListener,
 * which calls Strike when the event name matches.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class GroundKickSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo GroundKickAnimation { get; init; } = new();

    /// The animation event at which the waves start.
    public string EventName { get; init; } = AnimatorEventsConfig.CHECK_FOR_HIT;
    public DamageObject SentDamage { get; init; } = new();
    public ShakeCameraSettings? ShakeCameraSettings { get; init; }
    public HumanBone SpawnBone { get; init; }
    public required SkinnedPoolableElementPreset ProjectileElementPresetBySkin { get; init; }

    /// Seconds.
    public float Lifetime { get; init; }
    public Vector3 ProjectileScale { get; init; } = Vector3.One;

    /// Metres a second.
    public float ProjectileSpeed { get; init; }
    public float ProjectileRotationSpeed { get; init; }

    /// The directions of the waves, in degrees from straight ahead.
    public IReadOnlyList<Vector3> AttackDeflectionAngles { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<GroundKickSkill>(unit, this);
}

/// Kicks the ground and sends shock waves in several directions.
public sealed class GroundKickSkill(IUnit unit, GroundKickSkillModel model, IConfigProviderService configs)
    : StrikeSkill<GroundKickSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence() => StartTrigger(Data.GroundKickAnimation);

    protected override void AnimatorEventsListener(string eventName)
    {
        // The name must equal an event of the kick animation exactly, otherwise no wave starts.
        // Each matching event sends a full set.
        if (eventName == Data.EventName)
            Strike();
    }

    protected override void Strike()
    {
        Unit.Animator.Camera.CamShake(Data.ShakeCameraSettings);
        // The angles turn with the hero, so (0, 0, 0) flies straight ahead wherever he faces.
        // Three entries give three waves; an empty list leaves only the camera shake. When Prepare
        // returns null, that wave is left out and the loop goes on.
        foreach (var angles in Data.AttackDeflectionAngles)
        {
            var kind = Data.ProjectileElementPresetBySkin.GetPoolableElement(Unit.Animator.CharacterSkinId);
            Shots
                .Prepare(
                    kind,
                    ConstructDamage(Data.SentDamage),
                    Shots.To(null, Data.ProjectileSpeed, Data.ProjectileRotationSpeed),
                    Data.Lifetime,
                    Data.ProjectileScale
                )
                ?.StartMovement(
                    PositionOf(Data.SpawnBone),
                    UnitBody.Transform.Rotation * Quaternion.Angles(angles) * Vector3.Forward,
                    stopOnHit: false
                );
        }
    }
}
