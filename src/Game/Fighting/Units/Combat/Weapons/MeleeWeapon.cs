namespace Korrin.Units.CoreUnit.Combat;

/// A weapon for melee attacks.
public sealed class MeleeWeapon : WeaponController;
