namespace Korrin.Units.CoreUnit.Skills;

/// One kind of shot: its projectile, speed and damage.
public sealed record ProjectileConfig
{
    /// The projectile for each outfit.
    public required SkinnedPoolableElementPreset PoolableElementPreset { get; init; }
    public SkinnedEffectPreset? ExplosionSkinnedEffect { get; init; }
    public SkinnedEffectPreset? SplashExplosionSkinnedEffect { get; init; }

    /// Seconds.
    public float Lifetime { get; init; }
    public Vector3 ProjectileScale { get; init; } = Vector3.One;

    /// Metres a second.
    public float ProjectileSpeed { get; init; }
    public float ProjectileRotationSpeed { get; init; }

    /// Whether it flies straight on instead of following its target.
    public bool UseOnlyForwardMovement { get; init; }

    /// Whether the shot also damages units around its target, and within how many metres.
    public bool HasSplash { get; init; }
    public float SplashRadius { get; init; }
    public bool StopOnHit { get; init; } = true;

    /// Whether the shot damages units around the point where it hits a wall.
    public bool HasEnvironmentHitSplash { get; init; }
    public float EnvironmentHitSplashRadius { get; init; }
    public EffectId? EnvironmentHitExplosionEffect { get; init; }
    public SoundKey? EnvironmentHitSound { get; init; }

    /// The way to the target's chest; without a target straight ahead.
    public IProjectileMovement MoveTo(IUnit? target) => Shots.To(target, ProjectileSpeed, ProjectileRotationSpeed, UseOnlyForwardMovement);

    /// The way to a target on a ledge, where the straight one ends below it.
    public (Vector3 Direction, IProjectileMovement Movement)? MoveOverLedge(IUnit? target, Vector3 from) =>
        Shots.OverLedgeTo(target, from, ProjectileSpeed, ProjectileRotationSpeed);

    /// Fires one shot with damage that is ready to be sent. Null when the projectile does not exist.
    public Projectile? Shoot(
        IUnit unit,
        DamageObject damage,
        IProjectileMovement movement,
        Vector3 from,
        Vector3 direction,
        float splashRadius = 0
    )
    {
        var skin = unit.Animator.CharacterSkinId;
        if (
            Shots.Prepare(PoolableElementPreset.GetPoolableElement(skin), damage, movement, Lifetime, ProjectileScale) is not { } projectile
        )
            return null;
        var hasSplash = HasSplash || splashRadius > 0;
        if (hasSplash)
            projectile.SetSplash(new(damage), SplashRadius + splashRadius);
        if (HasEnvironmentHitSplash)
            projectile.SetEnvironmentHitBehavior(
                new(damage),
                EnvironmentHitSplashRadius,
                EnvironmentHitExplosionEffect,
                EnvironmentHitSound
            );
        projectile.SetExplosionEffect((hasSplash ? SplashExplosionSkinnedEffect : ExplosionSkinnedEffect)?.GetPreset(skin)?.EffectId);
        projectile.StartMovement(from, direction, StopOnHit);
        return projectile;
    }
}
