namespace Korrin.Units;

/// Metres, seconds and degrees.
public sealed record FireflyDroneModel : SummonModel
{
    /// Damage that is added to each shot.
    public float ExtraDamage { get; init; }
    public bool IsRocketShotAvailable { get; init; }

    public float MoveSpeed { get; init; } = 9;
    public float AngularSpeed { get; init; } = 360;
    public float StoppingDistance { get; init; } = 0.5f;

    /// Metres to the target.
    public float DesiredDistance { get; init; } = 4;

    /// Seconds after which the drone moves to another side of the target.
    public float ChangeDestinationOffsetPeriod { get; init; } = 2;

    /// Metres of a jump at places without a path.
    public float TeleportDistance { get; init; } = 4;
    public float MaxRotationSpeed { get; init; } = 360;
    public float AttackRange { get; init; } = 8;
    public float ReloadTime { get; init; } = 1;

    /// Seconds from the start of a fight until the drone appears.
    public float SpawnDelay { get; init; } = 1;

    /// Seconds from the end of a fight until the drone leaves.
    public float DespawnDelay { get; init; } = 4;
    public EffectId? SpawnEffectId { get; init; }

    /// Metres from the drone's head.
    public Vector3 SpawnEffectOffset { get; init; }

    /// The layers that stop the aiming laser.
    public Layers LaserLayerMask { get; init; } = Layers.Of("Enemy", "stage", "Environment");
    public float ReachTargetLaserDuration { get; init; } = 0.4f;

    public StunTurretShotData ShotData { get; init; } = new();

    /// The family of skills that also make the drone fire a rocket.
    public string LaunchRocketSkillFamily { get; init; } = "";
    public StunTurretShotData RocketData { get; init; } = new();
    public EffectId? RocketExplosionEffectId { get; init; }
    public float RocketReloadTime { get; init; } = 6;
}
