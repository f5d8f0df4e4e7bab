namespace Korrin.Units.CoreUnit.Combat;

/// What a unit holds in its hands.
public interface IWeaponsManager
{
    /// The new one, then the one before it.
    event Action<WeaponController?, WeaponController?>? ReplaceWeapon;
    WeaponController? CurrentWeapon { get; }
    void EquipWeapon(WeaponPreset weapon);
    void EquipWeapon(WeaponController? weapon);
    /// The weapon, unless it is destroyed.
    WeaponController? DropCurrentWeapon(bool destroy, Vector3 force, bool startTriggers);
    void CleanDroppedWeapon();
}
