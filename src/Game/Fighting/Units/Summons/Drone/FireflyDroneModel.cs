namespace Korrin.Units;

/// Metres, seconds and degrees.
public sealed record FireflyDroneModel : SummonModel
{
    /// Of each shot, above its own.
    public float ExtraDamage { get; init; }
    public bool IsRocketShotAvailable { get; init; }

    public float MoveSpeed { get; init; } = 9;
    public float AngularSpeed { get; init; } = 360;
    public float StoppingDistance { get; init; } = 0.5f;

    /// From its target; it looks for another side of it now and then.
    public float DesiredDistance { get; init; } = 4;
    public float ChangeDestinationOffsetPeriod { get; init; } = 2;

    /// So far it hops where no way leads.
    public float TeleportDistance { get; init; } = 4;
    public float MaxRotationSpeed { get; init; } = 360;
    public float AttackRange { get; init; } = 8;
    public float ReloadTime { get; init; } = 1;

    /// In a fight until it comes, and out of it until it goes.
    public float SpawnDelay { get; init; } = 1;
    public float DespawnDelay { get; init; } = 4;
    public EffectId? SpawnEffectId { get; init; }

    /// What the light ends at that shows whom it means.
    public Layers LaserLayerMask { get; init; } = Layers.Of("Enemy", "stage", "Environment");
    public float ReachTargetLaserDuration { get; init; } = 0.4f;

    public StunTurretShotData ShotData { get; init; } = new();

    /// A skill of that kind calls for a rocket.
    public string LaunchRocketSkillFamily { get; init; } = "";
    public StunTurretShotData RocketData { get; init; } = new();
    public EffectId? RocketExplosionEffectId { get; init; }
    public float RocketReloadTime { get; init; } = 6;
}
