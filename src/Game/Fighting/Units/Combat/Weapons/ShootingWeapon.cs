namespace Korrin.Units.CoreUnit.Combat;

/// A weapon that fires projectiles, with some spread.
public abstract class ShootingWeapon : WeaponController
{
    /// Start and direction of the shots; null: the muzzle.
    public Transform? ProjectilePosition { get; init; }

    public override Projectile? Shoot(
        PoolableElementId? keyId,
        DamageObject damage,
        IProjectileMovement projectileMovement,
        float spreadRadius,
        float distance
    )
    {
        var muzzle = ProjectilePosition ?? MuzzleFlash;
        return Shoot(
            keyId,
            damage,
            projectileMovement,
            muzzle.Position,
            Quaternion.Look(GunUtility.GetSpread(muzzle.Forward, spreadRadius, distance))
        );
    }
}
