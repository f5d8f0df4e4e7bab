namespace Korrin.Units.CoreUnit.Combat;

/// A weapon that rides along with blows.
public sealed class MeleeWeapon : WeaponController;
