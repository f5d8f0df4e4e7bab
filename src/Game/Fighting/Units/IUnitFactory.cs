namespace Korrin.Units;

/// Creates all units.
public interface IUnitFactory
{
    /// Raised when a unit is created and set up. The unit is active, unless it was created inactive.
    event Action<IUnit>? OnSpawnUnit;
    event Action<IUnit>? OnSpawnPlayer;

    /// The player's latest unit, even if it no longer exists.
    IUnit? Player { get; }

    /// Makes the player's unit, with health from 0 to 1.
    IUnit SpawnPlayer(UnitPreset preset, Vector3 position, Quaternion rotation, float healthNormalized, int skillEnergy);
    IUnit SpawnPlayerCompanion(UnitPreset preset, Vector3 position, Quaternion rotation, bool useCharacterSkin);
    IUnit SpawnEnemy(
        UnitPreset preset,
        Vector3 position,
        Quaternion rotation,
        BotsBrainId? botsBrainId = null,
        EnemyGroupId? enemyGroupId = null,
        IAdditionalUnitSpawner? additionalUnitSpawner = null,
        bool activateSceneObject = true
    );

    /// Creates a neutral unit. Without a stats provider it gets the stats of all neutral units.
    IUnit SpawnNeutral(UnitPreset preset, Vector3 position, Quaternion rotation, IUnitLevelStatsProvider? statsProvider = null);
}
