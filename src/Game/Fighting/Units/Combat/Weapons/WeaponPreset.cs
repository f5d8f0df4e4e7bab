namespace Korrin.Units.CoreUnit.Combat;

/// The designers' settings of a weapon.
public sealed class WeaponPreset : Asset
{
    /// The hands that hold it.
    public WeaponEquipType EquipType { get; init; }
    public WeaponType WeaponType { get; init; } = WeaponType.Melee;

    /// The bones that hold the weapon; empty: the normal hand bones.
    public string LeftHandBone { get; init; } = "";
    public string RightHandBone { get; init; } = "";

    /// Whether to search for a special weapon bone below the hand bone. Some skins have one, named "Hand_WeaponBone".
    public bool TryGetWeaponBone { get; init; }
    public SceneObject? WeaponLeftHand { get; init; }
    public SceneObject? WeaponRightHand { get; init; }
    public SceneObject? WeaponTwoHanded { get; init; }

    /// Metres.
    public float LaserMaxDistance { get; init; } = 10;
    public PoolableElementId? MuzzleFlashId { get; init; }
    public SoundKey? ShootSound { get; init; }

    /// Metres from the camera from which the distant sound is played; below 0: never.
    public float DistanceToCameraForShootSoundFar { get; init; } = -1;
    public SoundKey? ShootSoundFar { get; init; }

    /// Whether the holder uses the animations and skills in SettingsForUnit.
    public bool UseWeaponSettings { get; init; }
    public WeaponUnitSettings SettingsForUnit { get; init; } = new();

    public bool IsHeldRight => Holds(WeaponEquipType.Right) || Holds(WeaponEquipType.TwoHanded);

    public SceneObject? TemplateInHand =>
        Holds(WeaponEquipType.TwoHanded) ? WeaponTwoHanded
        : Holds(WeaponEquipType.Left) ? WeaponLeftHand
        : Holds(WeaponEquipType.Right) ? WeaponRightHand
        : null;

    private bool Holds(WeaponEquipType hands) => (EquipType & hands) != 0;
}
