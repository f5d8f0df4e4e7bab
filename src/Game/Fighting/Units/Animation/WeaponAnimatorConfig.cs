namespace Korrin.Units.Animation;

/// How the arms are held for a weapon.
public readonly record struct WeaponAnimatorConfig(WeaponEquipType Type, int TriggerIndex);
