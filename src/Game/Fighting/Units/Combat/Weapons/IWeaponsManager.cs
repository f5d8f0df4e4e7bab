namespace Korrin.Units.CoreUnit.Combat;

/// The weapons in a unit's hands.
public interface IWeaponsManager
{
    /// Raised when the unit has taken a weapon into its hands, but not when it has dropped one. Arguments: the new weapon and the previous
    /// one.
    event Action<WeaponController?, WeaponController?>? ReplaceWeapon;
    event Action<WeaponController>? Dropped;

    /// The weapon in hand, the last of several.
    WeaponController? CurrentWeapon { get; }
    WeaponController? LastDroppedWeapon { get; }

    /// The weapons that lie within reach.
    IReadOnlyList<WeaponController> WeaponsAround { get; }
    bool IsEquipped { get; }
    void EquipWeapon(WeaponPreset? weapon);

    /// Picks up a weapon. A new weapon of the same preset is created in the hand, and this one is destroyed.
    void EquipWeapon(WeaponController? weapon);

    /// Drops the weapon and returns it; null if it was destroyed.
    WeaponController? DropCurrentWeapon(bool destroy, Vector3 force, bool startTriggers);

    /// Destroys the weapon that the unit has dropped.
    void CleanDroppedWeapon();

    /// Creates an object in the hand for the duration of a skill.
    SceneObject? InstanceEmptyPrefabInHand(Transform parent, SceneObject? template);
    void DestroyObject(SceneObject thing);
    void SetWeaponsVisibility(bool state);
}
