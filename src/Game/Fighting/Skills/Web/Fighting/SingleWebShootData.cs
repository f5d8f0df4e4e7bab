/*
 * Describes one shot as data that is set only at creation. The spawn sound and the muzzle flash
 * may be null, while the other objects start with defaults.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// One shot at an animation event.
public sealed record SingleWebShootData
{
    public string EventName { get; init; } = "";
    public UnitEffectSpawnAnchor SpawnAnchor { get; init; } = new();
    public SoundKey? SpawnSound { get; init; }
    public PoolableElementId ProjectileKeyId { get; init; } = new();

    /// Metres a second.
    public float ProjectileSpeed { get; init; }
    public float ProjectileRotationSpeed { get; init; }
    public PoolableElementId? MuzzleFlashNameId { get; init; }
    public DamageObject Damage { get; init; } = new();
}
