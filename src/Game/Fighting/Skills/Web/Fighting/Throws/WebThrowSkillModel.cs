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

    /// What the hero shows it with where nothing stands about.
    public PoolableElementId? Example { get; init; }
    public override PoolableElementId? Thrown => Example;

    /// How far away they may be whom it is thrown at, nearest and farthest.
    public Vector2 ValidTargetDistance { get; init; }

    // The swing.
    public float MinRotation { get; init; } = 540;

    /// Degrees at the end of the swing, in which the hero winds up.
    public float PullAngle { get; init; } = 120;
    public float RotateDistance { get; init; }

    /// Seconds until the thing is as far away as that.
    public float CorrectDistanceDuration { get; init; }

    /// How much the thing rises on the way round, and once more with the throw.
    public float RotateHeight { get; init; } = 0.7f;
    public float RotateWeaponHeight { get; init; } = 0.1f;
    public Curve RotateHeightCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The layers of whom it sweeps away, for heroes who can.
    public Layers KnockOffLayerMask { get; init; }
    public DamageObject KnockOffDamage { get; init; } = new();

    // The throw.
    /// With nobody to aim at.
    public float ThrowDistance { get; init; }
    public float MinimalThrowDistance { get; init; }

    /// The height over the flight, in shares of its length.
    public Curve ThrowHeightCurve { get; init; } = Curve.Constant(0);

    /// The hit of a thrown enemy.
    public DamageObject FallDamage { get; init; } = new();

    /// The hit of all around the place where it ends.
    public DamageObject FallSplashDamage { get; init; } = new();

    // The hero.
    public AnimatorTriggerInfo WebShootTrigger { get; init; } = new();
    public AnimatorTriggerInfo PullTrigger { get; init; } = new();

    /// The turn with the thing, which takes as long as one round.
    public AnimatorTriggerInfo RotateTrigger { get; init; } = new();
    public AnimatorTriggerInfo RotateToThrowTrigger { get; init; } = new();

    /// The throw, which takes as long as the flight.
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
