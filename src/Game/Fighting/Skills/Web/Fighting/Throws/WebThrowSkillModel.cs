namespace Korrin.Units.CoreUnit.Skills;

public enum ThrowTarget
{
    Enemy = 0,
    Weapon = 1,
    EnvironmentItem = 2,
}

/// Pulls something in, swings it round and throws it. Metres, seconds and degrees.
public sealed class WebThrowSkillModel : WebSkillModel
{
    public ThrowTarget ThrowTargetType { get; init; }

    /// The object for demonstrating the skill where there is none nearby.
    public PoolableElementId? Example { get; init; }
    public override PoolableElementId? Thrown => Example;

    /// Metres to the target of the throw: least and greatest.
    public Vector2 ValidTargetDistance { get; init; }

    // The swing.
    public float MinRotation { get; init; } = 540;

    /// Degrees at the end of the swing during which the hero prepares the throw.
    public float PullAngle { get; init; } = 120;
    public float RotateDistance { get; init; }

    /// The least degrees of the last turn before the hero prepares the throw.
    public float RotateToThrowAngle { get; init; }

    /// The time by which turning through PullAngle would take longer than preparing the throw, as a share of the throw's animation. Enemies
    /// and weapons are thrown before the turn ends.
    public float ExtraRotationDuration { get; init; } = 0.3f;

    /// Seconds until the object has reached RotateDistance. With 0 it keeps its distance.
    public float CorrectDistanceDuration { get; init; }

    /// Metres that the thrown thing rises in the swing, and once more in its last part before the throw: for enemies, and for weapons and
    /// objects.
    public float RotateHeight { get; init; } = 0.7f;
    public float RotateWeaponHeight { get; init; } = 0.1f;
    public Curve RotateHeightCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The layers of units that the swinging object hits, for heroes who have learnt it.
    public Layers KnockOffLayerMask { get; init; }
    public DamageObject KnockOffDamage { get; init; } = new();

    // The throw.
    /// The distance in metres when there is no target.
    public float ThrowDistance { get; init; }
    public float MinimalThrowDistance { get; init; }

    /// The height during the flight, as a share of the flight's length.
    public Curve ThrowHeightCurve { get; init; } = Curve.Constant(0);

    /// The damage to the thrown enemy.
    public DamageObject FallDamage { get; init; } = new();

    /// The damage to all units around the landing point.
    public DamageObject FallSplashDamage { get; init; } = new();

    // The hero.
    public AnimatorTriggerInfo WebShootTrigger { get; init; } = new();
    public AnimatorTriggerInfo PullTrigger { get; init; } = new();

    /// The hero's turn with the object. The animation is stretched to one full turn.
    public AnimatorTriggerInfo RotateTrigger { get; init; } = new();
    public AnimatorTriggerInfo RotateToThrowTrigger { get; init; } = new();

    /// The animation of the throw. It is stretched to the length of the flight.
    public AnimatorTriggerInfo ThrowTrigger { get; init; } = new();

    // The enemy.
    public AnimatorTriggerInfo EnemyStunnTrigger { get; init; } = new();
    public AnimatorTriggerInfo EnemyPullTrigger { get; init; } = new();
    public AnimatorTriggerInfo EnemyRotateLoopTrigger { get; init; } = new();
    public AnimatorTriggerInfo EnemyRotateToThrowTrigger { get; init; } = new();
    public AnimatorTriggerInfo EnemyFallTrigger { get; init; } = new();

    public Vector2 EnvironmentMinMaxSearchRadius { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebThrowSkill>(unit, this);
}
