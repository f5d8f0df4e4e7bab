namespace Korrin.Units.CoreUnit.Combat;

/// A weapon that something flies out of, more or less where it points.
public abstract class ShootingWeapon : WeaponController
{
    /// Where shots begin, and which way; the muzzle when left out.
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
