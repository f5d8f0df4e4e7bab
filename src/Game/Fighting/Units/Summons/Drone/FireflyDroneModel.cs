namespace Korrin.Units;

/// Metres, seconds and degrees.
public sealed record FireflyDroneModel : SummonModel
{
    /// The damage of each shot on top of its own.
    public float ExtraDamage { get; init; }
    public bool IsRocketShotAvailable { get; init; }

    public float MoveSpeed { get; init; } = 9;
    public float AngularSpeed { get; init; } = 360;
    public float StoppingDistance { get; init; } = 0.5f;

    /// Metres from its target; it looks for another side of it now and then.
    public float DesiredDistance { get; init; } = 4;
    public float ChangeDestinationOffsetPeriod { get; init; } = 2;

    /// Metres that it hops where no way leads.
    public float TeleportDistance { get; init; } = 4;
    public float MaxRotationSpeed { get; init; } = 360;
    public float AttackRange { get; init; } = 8;
    public float ReloadTime { get; init; } = 1;

    /// Seconds in a fight until it comes, and out of it until it goes.
    public float SpawnDelay { get; init; } = 1;
    public float DespawnDelay { get; init; } = 4;
    public EffectId? SpawnEffectId { get; init; }

    /// The layers at which the light ends that shows whom it means.
    public Layers LaserLayerMask { get; init; } = Layers.Of("Enemy", "stage", "Environment");
    public float ReachTargetLaserDuration { get; init; } = 0.4f;

    public StunTurretShotData ShotData { get; init; } = new();

    /// The kind of skill that calls for a rocket.
    public string LaunchRocketSkillFamily { get; init; } = "";
    public StunTurretShotData RocketData { get; init; } = new();
    public EffectId? RocketExplosionEffectId { get; init; }
    public float RocketReloadTime { get; init; } = 6;
}
