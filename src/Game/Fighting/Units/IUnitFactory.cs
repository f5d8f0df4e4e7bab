namespace Korrin.Units;

/// Makes everybody who moves and fights.
public interface IUnitFactory
{
    /// A unit is made, set up and awake.
    event Action<IUnit>? OnSpawnUnit;
    event Action<IUnit>? OnSpawnPlayer;

    /// The player's last unit, also when it is gone.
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

    /// Makes a unit that is on no side. Without numbers of its own it has those of all neutral units.
    IUnit SpawnNeutral(UnitPreset preset, Vector3 position, Quaternion rotation, IUnitLevelStatsProvider? statsProvider = null);
}
