namespace Korrin.Units.CoreUnit.Combat;

/// What designers say of a weapon.
public sealed class WeaponPreset : Asset
{
    public PoolableElementId? MuzzleFlashId { get; init; }
    public SoundKey? ShootSound { get; init; }
}
