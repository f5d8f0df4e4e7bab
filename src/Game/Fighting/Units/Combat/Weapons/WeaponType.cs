/*
 * Separates melee from ranged weapons, by which WeaponsManager chooses the unit's attribute.
 */
namespace Korrin.Units.CoreUnit.Combat;

public enum WeaponType
{
    Melee = 1,
    Range = 2,
}
