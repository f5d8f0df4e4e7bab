namespace Korrin.World;

/// Puts those who carry boxes where they belong, as long as nobody has had the box.
public sealed class SpawnableUnitsLootboxesController(
    SpawnableUnitsLootboxesSetConfig configuration, ISignalObservable signals, ISpawnPointsProvider spawnPoints, IUnitFactory unitFactory, IUnitsDatabase unitsDatabase,
    ISceneProviderService sceneProviderService, IGameStateStorage gameStateStorage, IGameObjectFactory gameObjectFactory,
    IActiveEnemyProvider activeEnemies) : INeedInitialize, IDisposable
{
    private readonly Dictionary<SpawnPointId, SpawnableUnitsLootboxBehaviour> _carriers = [];

    public void Initialize()
    {
        signals.Subscribe<GameplayLoopStartedSignal>(Spawn);
        signals.Subscribe<BeginLoadSceneSignal>(Clear);
    }

    public void Dispose()
    {
        signals.Unsubscribe<GameplayLoopStartedSignal>(Spawn);
        signals.Unsubscribe<BeginLoadSceneSignal>(Clear);
        Clear();
    }

    private void Clear()
    {
        foreach (var carrier in _carriers.Values) carrier.Clear();
        _carriers.Clear();
    }

    private void Spawn()
    {
        if (sceneProviderService.CurrentSceneId is not { } scene || !configuration.TryGetConfigSet(scene, out var set)) return;
        foreach (var config in set.SimpleUnitsLootboxes)
        {
            var opened = OpenedIn(scene, config.LootBoxType);
            foreach (var (point, id) in config.SpawnPointsAndIds)
                if (!_carriers.ContainsKey(point) && !opened.Contains(id)) _carriers[point] = Spawn(config, scene, spawnPoints.Get(point), id);
        }
    }

    private SpawnableUnitsLootboxBehaviour Spawn(SpawnableUnitsLootboxesConfig config, SceneId scene, ISpawnPoint at, int id)
    {
        var unit = unitFactory.SpawnEnemy(unitsDatabase.Get(config.UnitId), at.Position, at.Rotation);
        unit.EnemyController!.SetSpawnPosition(at.Position, at.Rotation);
        unit.EnemyController.EnableAI = false;
        activeEnemies.ActivateEnemy(unit.EnemyController);
        unit.IsActive = true;
        var box = gameObjectFactory.Instantiate(config.LootBox, at.Position, at.Rotation).Get<BaseLootBoxObject>();
        box.Id = id;
        box.Initialize(scene);
        return new(unit, box);
    }

    private IReadOnlyList<int> OpenedIn(SceneId scene, LootBoxType kind)
    {
        var progress = gameStateStorage.Get().LootBoxProgressState;
        var opened = kind switch
        {
            LootBoxType.Chest => progress.OpenedChest,
            LootBoxType.Graffiti => progress.OpenedGraffiti,
            LootBoxType.BeachBasket => progress.OpenedBeachBaskets,
            _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, "Nobody carries such a box."),
        };
        return opened.GetValueOrDefault(scene) ?? [];
    }
}
