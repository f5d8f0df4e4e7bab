namespace Korrin.Units.CoreUnit.Combat;

/// Rides along with blows.
public sealed class MeleeWeapon : WeaponController;
