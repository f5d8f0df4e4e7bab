/*
 * Spawns the carriers of the current scene when the gameplay loop starts and destroys them, with
 * their containers, when the scene is left. The save decides what appears at each spawn point: a
 * carrier with a container while its id isn't listed as opened, otherwise the opened container
 * alone or nothing. Simple and AI carriers take the same path and differ only in their wake
 * distance, which is 0 for simple ones. A coroutine passes the player's position to the carriers,
 * which switch their own AI on or off by it.
 */
namespace Korrin.World;

/// Creates units with containers at their places, as long as the player has not opened the container.
public sealed class SpawnableUnitsLootboxesController(
    SpawnableUnitsLootboxesSetConfig configuration,
    ISignalObservable signals,
    ISpawnPointsProvider spawnPoints,
    IUnitFactory unitFactory,
    IUnitsDatabase unitsDatabase,
    ISceneProviderService sceneProviderService,
    IGameStateStorage gameStateStorage,
    IGameObjectFactory gameObjectFactory,
    IActiveEnemyProvider activeEnemies,
    IConditionFactory conditionFactory,
    IPlayerProvider playerProvider,
    IBotsBrainFactory botsBrainFactory,
    IBotsBrainProvider botsBrainProvider
) : INeedInitialize, IDisposable
{
    /// <summary>
    /// An entry stays after its carrier has put the container down, so the point counts as used
    /// until Clear, which also destroys the dropped container.
    /// </summary>
    private readonly Dictionary<SpawnPointId, SpawnableUnitsLootboxBehaviour> _carriers = [];
    private readonly List<BaseLootBoxObject> _leftBoxes = [];
    private readonly CoroutineContainer _watch = new();
    private readonly IBotsBrain _botsBrain = botsBrainFactory.Create();

    public void Initialize()
    {
        signals.Subscribe<GameplayLoopStartedSignal>(Spawn);
        signals.Subscribe<LeaveSceneSignal>(Clear);
        _botsBrain.SetPlay(true);
        botsBrainProvider.Add(_botsBrain);
        _watch.Start(Watch());
    }

    /// <summary>
    /// The watch stops before the carriers are cleared, and the brain is removed last because the
    /// spawned units were created with its id.
    /// </summary>
    public void Dispose()
    {
        signals.Unsubscribe<GameplayLoopStartedSignal>(Spawn);
        signals.Unsubscribe<LeaveSceneSignal>(Clear);
        _watch.Stop();
        Clear();
        botsBrainProvider.Remove(_botsBrain.Id);
    }

    private void Clear()
    {
        foreach (var carrier in _carriers.Values)
            carrier.Clear();
        _carriers.Clear();
        foreach (var box in _leftBoxes)
            if (box.IsAlive)
                box.SceneObject.Destroy();
        _leftBoxes.Clear();
    }

    private Routine Watch()
    {
        while (true)
        {
            // The wait comes first, so a new carrier's AI can stay off for up to one interval even
            // if the player is close.
            yield return Wait.Seconds(configuration.CheckUpdateDeltaTime);
            if (playerProvider.Unit is not { IsExist: true } player)
                continue;
            foreach (var carrier in _carriers.Values)
                carrier.CheckEnableByDistance(player.Body.Position);
        }
    }

    private void Spawn()
    {
        if (sceneProviderService.CurrentSceneId is not { } scene || !configuration.TryGetConfigSet(scene, out var set))
            return;
        foreach (var config in set.SimpleUnitsLootboxes)
            Spawn(config, scene, 0);
        foreach (var config in set.AIUnitsLootboxes)
            Spawn(config, scene, config.DisableDistance);
    }

    /// <summary>
    /// A wake distance of 0 makes CheckEnableByDistance return at once, so such a carrier keeps the
    /// disabled AI it gets in SpawnCarrier.
    /// </summary>
    private void Spawn(SpawnableUnitsLootboxesConfig config, SceneId scene, float wakeDistance)
    {
        if (!conditionFactory.IsPassed(config.AvailableCondition))
            return;
        var opened = OpenedIn(scene, config.LootBoxType);
        foreach (var (point, id) in config.SpawnPointsAndIds)
        {
            // Keeps the loop signal from filling a point twice in one scene. If two configs name
            // the same point, the first carrier keeps it.
            if (_carriers.ContainsKey(point))
                continue;
            var at = spawnPoints.Get(point);
            if (!opened.Contains(id))
                _carriers[point] = new(SpawnCarrier(config.UnitId, at, point), MakeBox(), wakeDistance, playerProvider);
            else if (config.SpawnOnCollected && !_leftBoxes.Exists(left => left.IsAlive && left.Id == id))
                Leave(MakeBox());

            // Called only in the branches that need a container, so a skipped point instantiates
            // nothing.
            BaseLootBoxObject MakeBox()
            {
                var box = gameObjectFactory.Instantiate(config.LootBox, at.Position, at.Rotation).Get<BaseLootBoxObject>();
                box.Id = id;
                box.Initialize(scene);
                return box;
            }
        }
    }

    /// Places a container that was opened in an earlier session, without a carrier.
    private void Leave(BaseLootBoxObject box)
    {
        box.SceneObject.IsActive = true;
        box.SetCollected();
        _leftBoxes.Add(box);
    }

    private IUnit SpawnCarrier(UnitId id, ISpawnPoint at, SpawnPointId point)
    {
        var unit = unitFactory.SpawnEnemy(
            unitsDatabase.Get(id),
            at.Position,
            at.Rotation,
            _botsBrain.Id,
            new($"{point}"),
            new EmptyAdditionalUnitSpawner(id)
        );
        unit.EnemyController!.SetSpawnPosition(at.Position, at.Rotation);
        // The AI is off before the unit becomes active; only Watch can turn it on later, once the
        // player is within the wake distance.
        unit.EnemyController.EnableAI = false;
        activeEnemies.ActivateEnemy(unit.EnemyController);
        unit.IsActive = true;
        return unit;
    }

    /// <summary>
    /// A scene without saved progress gives an empty list, so all its containers count as unopened.
    /// A kind without a case throws, even if the config has no spawn points, because Spawn asks
    /// before its loop.
    /// </summary>
    private IReadOnlyList<int> OpenedIn(SceneId scene, LootBoxType kind)
    {
        var progress = gameStateStorage.Get().LootBoxProgressState;
        var opened = kind switch
        {
            LootBoxType.Chest => progress.OpenedChest,
            LootBoxType.Graffiti => progress.OpenedGraffiti,
            LootBoxType.BeachBasket => progress.OpenedBeachBaskets,
            _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, "Units can't carry boxes of this type."),
        };
        return opened.GetValueOrDefault(scene) ?? [];
    }
}
