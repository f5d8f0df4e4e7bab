namespace Korrin.Units.CoreUnit.Combat;

/// What a unit holds in its hands.
public interface IWeaponsManager
{
    /// The new one, then the one before it.
    event Action<WeaponController?, WeaponController?>? ReplaceWeapon;
    event Action<WeaponController>? Dropped;

    /// The last of several.
    WeaponController? CurrentWeapon { get; }
    WeaponController? LastDroppedWeapon { get; }

    /// Lying within reach.
    IReadOnlyList<WeaponController> WeaponsAround { get; }
    bool IsEquipped { get; }
    void EquipWeapon(WeaponPreset? weapon);

    /// Picks it up: another one of its kind is in the hand, and this one is gone.
    void EquipWeapon(WeaponController? weapon);

    /// The weapon, unless it is destroyed.
    WeaponController? DropCurrentWeapon(bool destroy, Vector3 force, bool startTriggers);

    /// Takes away what the unit has dropped.
    void CleanDroppedWeapon();

    /// For things that are held during a skill.
    SceneObject? InstanceEmptyPrefabInHand(Transform parent, SceneObject? template);
    void DestroyObject(SceneObject thing);
    void SetWeaponsVisibility(bool state);
}
