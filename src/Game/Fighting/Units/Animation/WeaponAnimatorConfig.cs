namespace Korrin.Units.Animation;

/// The pose of the arms for a weapon.
public readonly record struct WeaponAnimatorConfig(WeaponEquipType Type, int TriggerIndex);
