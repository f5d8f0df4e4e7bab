namespace Korrin.Units.CoreUnit.Combat;

/// What designers say of a weapon.
public sealed class WeaponPreset : Asset
{
    /// The hands that hold it.
    public WeaponEquipType EquipType { get; init; }
    public WeaponType WeaponType { get; init; } = WeaponType.Melee;

    /// The bones that hold it; the usual ones of the hands when left out.
    public string LeftHandBone { get; init; } = "";
    public string RightHandBone { get; init; } = "";

    /// Whether to look for a bone for weapons below that, which some skins have: "Hand_WeaponBone".
    public bool TryGetWeaponBone { get; init; }
    public SceneObject? WeaponLeftHand { get; init; }
    public SceneObject? WeaponRightHand { get; init; }
    public SceneObject? WeaponTwoHanded { get; init; }

    /// Metres.
    public float LaserMaxDistance { get; init; } = 10;
    public PoolableElementId? MuzzleFlashId { get; init; }
    public SoundKey? ShootSound { get; init; }

    /// Metres; below 0 it always sounds near.
    public float DistanceToCameraForShootSoundFar { get; init; } = -1;
    public SoundKey? ShootSoundFar { get; init; }

    /// Whoever holds it stands, walks and fights as it demands.
    public bool UseWeaponSettings { get; init; }
    public WeaponUnitSettings SettingsForUnit { get; init; } = new();

    public bool IsHeldRight => EquipType is WeaponEquipType.Right or WeaponEquipType.TwoHanded;

    public SceneObject? TemplateInHand =>
        EquipType switch
        {
            WeaponEquipType.TwoHanded => WeaponTwoHanded,
            WeaponEquipType.Left => WeaponLeftHand,
            WeaponEquipType.Right => WeaponRightHand,
            _ => null,
        };
}
