namespace Korrin.Units.Animation;

/// The hands that hold a weapon. `Hands` means that they are empty.
public enum WeaponEquipType
{
    None = 0,
    Left = 1,
    Right = 2,
    TwoHanded = 4,
    Hands = 8,
}
