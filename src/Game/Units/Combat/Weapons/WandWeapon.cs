/*
 * Behaves as any WeaponController; only its type sets it apart.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class WandWeapon : WeaponController;
