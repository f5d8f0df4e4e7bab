namespace Korrin.Units.CoreUnit;

/// Passes if the unit holds this weapon, or no weapon at all.
public sealed class WeaponCondition : IUnitCondition
{
    public bool IsEquipped { get; init; } = true;
    public WeaponPreset? WeaponPreset { get; init; }

    public bool IsPassed(IUnit unit) =>
        unit.Weapons.CurrentWeapon is { } weapon ? IsEquipped && weapon.Preset == WeaponPreset : !IsEquipped;
}
