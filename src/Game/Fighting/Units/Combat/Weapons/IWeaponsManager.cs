namespace Korrin.Units.CoreUnit.Combat;

/// What a unit holds in its hands.
public interface IWeaponsManager
{
    /// Another weapon is in hand: the new one, then the one before it.
    event Action<WeaponController?, WeaponController?>? ReplaceWeapon;
    event Action<WeaponController>? Dropped;

    /// The weapon in hand, the last of several.
    WeaponController? CurrentWeapon { get; }
    WeaponController? LastDroppedWeapon { get; }

    /// The weapons that lie within reach.
    IReadOnlyList<WeaponController> WeaponsAround { get; }
    bool IsEquipped { get; }
    void EquipWeapon(WeaponPreset? weapon);

    /// Picks a weapon up: another one of its kind is in the hand, and this one is gone.
    void EquipWeapon(WeaponController? weapon);

    /// Drops the weapon and answers it, unless it is destroyed.
    WeaponController? DropCurrentWeapon(bool destroy, Vector3 force, bool startTriggers);

    /// Takes away what the unit has dropped.
    void CleanDroppedWeapon();

    /// Puts a thing into the hand that is held during a skill.
    SceneObject? InstanceEmptyPrefabInHand(Transform parent, SceneObject? template);
    void DestroyObject(SceneObject thing);
    void SetWeaponsVisibility(bool state);
}
