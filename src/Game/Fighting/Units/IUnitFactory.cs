namespace Korrin.Units;

/// Makes everybody who moves and fights.
public interface IUnitFactory
{
    /// Made, set up and awake.
    event Action<IUnit>? OnSpawnUnit;
    event Action<IUnit>? OnSpawnPlayer;

    /// The last one made, also when it is gone.
    IUnit? Player { get; }

    /// Health from 0 to 1.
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

    /// Without numbers of its own it has those of all neutral units.
    IUnit SpawnNeutral(UnitPreset preset, Vector3 position, Quaternion rotation, IUnitLevelStatsProvider? statsProvider = null);
}
