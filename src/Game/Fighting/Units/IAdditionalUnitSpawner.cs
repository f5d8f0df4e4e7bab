using Korrin.Missions;

namespace Korrin.Units;

/// Calls additional units to a fight.
public interface IAdditionalUnitSpawner
{
    void TrySpawnAdditionalUnits(SpawnAdditionalUnitsConfig config);
}

/// For units without reinforcements: calls nobody.
public sealed class EmptyAdditionalUnitSpawner(UnitId unitId) : IAdditionalUnitSpawner
{
    public void TrySpawnAdditionalUnits(SpawnAdditionalUnitsConfig config) => DevLogs.LogError($"{unitId} can't create Additional Units");
}

/// The units to call, and their position.
public readonly record struct SpawnAdditionalUnitsConfig
{
    private readonly Transform? _parentTransform;
    private readonly Place _place;

    /// Position and rotation are those of the parent as long as it exists, also while it moves.
    public SpawnAdditionalUnitsConfig(
        IReadOnlyList<UnitPreset> unitPresets,
        Transform parentTransform,
        float spawnDelay,
        ISpawnScheme spawnScheme,
        Action<IUnit>? onUnitCreated = null
    )
        : this(unitPresets, parentTransform.Position, parentTransform.Rotation, spawnDelay, spawnScheme, onUnitCreated) =>
        _parentTransform = parentTransform;

    public SpawnAdditionalUnitsConfig(
        IReadOnlyList<UnitPreset> unitPresets,
        Vector3 position,
        Quaternion rotation,
        float spawnDelay,
        ISpawnScheme spawnScheme,
        Action<IUnit>? onUnitCreated = null
    )
    {
        UnitPresets = unitPresets;
        SpawnDelay = spawnDelay;
        SpawnScheme = spawnScheme;
        OnUnitCreated = onUnitCreated;
        _place = new(position, rotation);
    }

    public IReadOnlyList<UnitPreset> UnitPresets { get; }

    /// Real seconds until each appears.
    public float SpawnDelay { get; }
    public ISpawnScheme SpawnScheme { get; }
    public Action<IUnit>? OnUnitCreated { get; }
    public Vector3 Position => _parentTransform.IsAlive ? _parentTransform.Position : _place.Position;
    public Quaternion Rotation => _parentTransform.IsAlive ? _parentTransform.Rotation : _place.Rotation;
}
