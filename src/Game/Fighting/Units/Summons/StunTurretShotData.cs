namespace Korrin.Units;

/// The shots of summons.
public sealed record StunTurretShotData
{
    public SoundKey? SpawnSound { get; init; }
    public PoolableElementId? ProjectileKeyId { get; init; }

    /// Metres a second.
    public float ProjectileSpeed { get; init; }

    /// How fast the shot turns to the target: the share of the remaining angle in a second.
    public float ProjectileRotationSpeed { get; init; }
    public DamageObject Damage { get; init; } = new();

    /// Fires from the muzzle at the middle of the target, wherever that goes. The shot passes all other units.
    public Projectile Fire(Transform muzzle, IUnit target, DamageObject damage)
    {
        var movement = new AimProjectileMovement(
            new()
            {
                Speed = ProjectileSpeed,
                TurnToTargetSpeed = ProjectileRotationSpeed,
                Target = target,
            },
            new TransformProjectileTarget(target.Body.Transform, new(0, target.Body.Height / 2, 0))
        );
        var projectile =
            PoolsManager.Instance?.RetrieveElement<Projectile>(ProjectileKeyId)
            ?? throw new KeyNotFoundException($"Projectile with key {ProjectileKeyId} not found!");
        GlobalAudioPlayer.PlaySFX(SpawnSound);
        projectile.SetDamage(damage).SetMovement(movement).StartMovement(muzzle.Position, muzzle.Forward, stopOnHit: true);
        return projectile;
    }
}
