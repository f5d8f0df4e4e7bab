namespace Korrin.Units.CoreUnit;

/// Passes with this weapon in hand, or with none at all.
public sealed class WeaponCondition : IUnitCondition
{
    public bool IsEquipped { get; init; } = true;
    public WeaponPreset? WeaponPreset { get; init; }

    public bool IsPassed(IUnit unit) =>
        unit.Weapons.CurrentWeapon is { } weapon ? IsEquipped && weapon.Preset == WeaponPreset : !IsEquipped;
}
