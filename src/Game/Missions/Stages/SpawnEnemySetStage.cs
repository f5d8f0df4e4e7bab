/*
 * Keeps a set of enemies at their places and brings them back after a quiet time. OnPrepareAsync
 * creates one brain for the whole set and an EnemyRespawnerWrapper for each entry; OnEnter starts
 * the brain and lets each wrapper spawn its unit. From then on a wrapper works by events: scenes
 * that load or unload create or destroy the unit, and each hit or death restarts the timer that
 * ends in Restore. Clear takes everything down on exit or destruction.
 */
namespace Korrin.Missions;

/// Enemies at fixed places who can be attacked. After a while without attacks they are restored, also after their death. The stage never
/// completes by itself.
public sealed record SpawnEnemySetStageConfig : AbstractMissionStageConfig
{
    /// How the enemies take turns in attacking; null for the general rules.
    public IBotsBrainConfig? BotsBrainConfig { get; init; }

    /// A passive skill that is restarted each time an enemy is restored.
    public PassiveSkillModel? PassiveSkill { get; init; }

    /// Seconds from the last hit until an enemy is restored.
    public float RespawnDelay { get; init; } = 30;
    public IReadOnlyList<EnemySpawnConfig> EnemySet { get; init; } = [];
    public override string StageName => "Spawn enemies on certain positions and scenes. Respawn them after death";
}

public sealed record EnemySpawnConfig
{
    public required UnitPreset Preset { get; init; }
    public required PositionId PositionId { get; init; }

    /// The enemies exist only in this scene.
    public required SceneId RequiredSceneId { get; init; }
}

public sealed class SpawnEnemySetStage(
    SpawnEnemySetStageConfig config,
    BaseMissionStageServicesContainer services,
    IUnitFactory unitFactory,
    IActiveEnemyProvider activeEnemies,
    IBotsBrainConfigStorage brainConfigs,
    IBotsBrainProvider brains,
    IBotsBrainFactory brainFactory,
    ISceneLoadService scenes
) : AbstractMissionStage<SpawnEnemySetStageConfig>(config, services)
{
    private readonly List<EnemyRespawnerWrapper> _enemies = [];
    /// <summary>
    /// Set from preparation until Clear, where null means that the brain has already been removed.
    /// </summary>
    private IBotsBrain? _brain;

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        // Applies to the player as the target of the attacks, not only to this brain, so Clear has
        // to reset it.
        if (Config.BotsBrainConfig is { } turns && Player is { } player)
            brainConfigs.SetConfigForTarget(player, turns);
        var brain = _brain = brainFactory.Create();
        brains.Add(brain);
        // AddRange runs the query once and keeps the wrappers. Keeping the query itself would
        // create new wrappers at each pass.
        _enemies.AddRange(
            Config.EnemySet.Select(enemy => new EnemyRespawnerWrapper(
                enemy,
                scenes,
                brain,
                unitFactory,
                activeEnemies,
                Positions,
                Config.PassiveSkill,
                Config.RespawnDelay
            ))
        );
        return Task.CompletedTask;
    }

    protected override void OnEnter()
    {
        _brain!.SetPlay(true);
        foreach (var enemy in _enemies)
        {
            // Listening covers scenes that load later, TrySpawn those that are loaded already.
            enemy.SubscribeSceneLoading();
            enemy.TrySpawn();
        }
    }

    protected override void OnExit(MissionStageProgressResponse response) => Clear();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        return Task.CompletedTask;
    }

    private void Clear()
    {
        // The enemies go first, while the brain whose id they were spawned with is still
        // registered.
        _enemies.ForEach(enemy => enemy.Dispose());
        _enemies.Clear();
        // A second call, from OnDestroyAsync after OnExit, ends here and does not reset the
        // player's configuration again.
        if (_brain is not { } brain)
            return;
        _brain = null;
        if (Config.BotsBrainConfig is not null && Player is { } player)
            brainConfigs.ResetConfig(player);
        brain.SetPlay(false);
        brains.Remove(brain.Id);
    }
}

/// One of the enemies, with its respawning.
public sealed class EnemyRespawnerWrapper(
    EnemySpawnConfig config,
    ISceneLoadService scenes,
    IBotsBrain brain,
    IUnitFactory unitFactory,
    IActiveEnemyProvider activeEnemies,
    IPositionSetProvider positions,
    PassiveSkillModel? passiveSkill,
    float respawnDelay
) : IDisposable
{
    /// <summary>
    /// Holds the one pending restoration; hits and deaths share it, so the latest of them decides
    /// the time.
    /// </summary>
    private readonly CoroutineContainer _restore = new();
    private IUnit? _unit;
    /// <summary>
    /// Taken at the spawn, so an enemy that was lured away returns to where it started.
    /// </summary>
    private Place _place;
    /// <summary>
    /// Belongs to the wrapper, not the unit, so the count goes on after a restoration or a reload
    /// of the scene.
    /// </summary>
    private int _killed;

    private bool IsRequiredSceneLoaded => scenes.IsLoaded(config.RequiredSceneId);

    public void SubscribeSceneLoading()
    {
        scenes.OnSceneLoaded += SceneLoaded;
        scenes.OnSceneUnloaded += SceneUnloaded;
    }

    public void UnsubscribeSceneLoading()
    {
        scenes.OnSceneLoaded -= SceneLoaded;
        scenes.OnSceneUnloaded -= SceneUnloaded;
    }

    public void TrySpawn()
    {
        // Makes repeated calls harmless. A dead enemy still fills _unit until it is restored or
        // destroyed, so no second one appears beside it.
        if (_unit is not null || !IsRequiredSceneLoaded)
            return;
        var at = positions.Get(config.PositionId);
        _place = new(at.Position, at.Rotation);
        _unit = unitFactory.SpawnEnemy(
            config.Preset,
            _place.Position,
            _place.Rotation,
            brain.Id,
            new($"{config.PositionId}"),
            new EmptyAdditionalUnitSpawner(config.Preset.Id)
        );
        _unit.EnemyController!.SetSpawnPosition(_place.Position, _place.Rotation);
        _unit.Events.Subscribe<UnitDeathSignal>(CountDeath);
        _unit.Events.Subscribe<SubtractHealthSignal>(WaitForPeace);
        PrepareUnit(_unit);
    }

    public void DestroyUnit()
    {
        // Stopped first, so no restoration is left waiting for a unit that is being removed.
        _restore.Stop();
        if (_unit is not { } unit)
            return;
        // Cleared so that TrySpawn can create a new unit when the scene is loaded again.
        _unit = null;
        unit.Events.Unsubscribe<UnitDeathSignal>(CountDeath);
        unit.Events.Unsubscribe<SubtractHealthSignal>(WaitForPeace);
        if (unit.IsExist)
            unit.DestroyUnit();
    }

    public void Dispose()
    {
        UnsubscribeSceneLoading();
        DestroyUnit();
    }

    /// <summary>
    /// Used for new and for restored units alike, so both begin with full health, no running skill
    /// and no movement. Anything that has to be reset between two lives belongs here.
    /// </summary>
    private void PrepareUnit(IUnit unit)
    {
        unit.EnemyController!.EnableAI = false;
        unit.Health.Restore();
        unit.CombatManager.ActiveSkills?.InterruptAll();
        if (passiveSkill is { } skill)
            unit.CombatManager.PassiveSkills?.Add(skill);
        unit.State.Attributes.TryApply(UnitAttributesUtility.SkipDeathComplete);
        unit.Movement?.StopMove();
        unit.Body.Transform.SceneObject.IsActive = true;
        unit.IsActive = true;
        // Heroes aim only at registered enemies. Those without a behaviour, and revived ones, do not register themselves.
        activeEnemies.ActivateEnemy(unit.EnemyController);
    }

    /// <summary>
    /// Death starts the full delay again: with 30 seconds, an enemy hit at 0 and killed at 12 is
    /// back at 42.
    /// </summary>
    private void CountDeath(UnitDeathSignal signal)
    {
        Analytics.StageCompleted("Riddle", "Knights", ++_killed);
        _restore.Start(CoroutineExtention.WaitAndStart(respawnDelay, Restore));
    }

    /// <summary>
    /// Also restores an enemy who survives: hits at 0, 10 and 25 seconds lead to a restoration at
    /// 55, with full health and at the first place.
    /// </summary>
    private void WaitForPeace(SubtractHealthSignal signal) => _restore.Start(CoroutineExtention.WaitAndStart(respawnDelay, Restore));

    private void Restore()
    {
        // If the scene or the unit is gone, nothing is tried again here; the next load of the
        // scene brings a new unit through TrySpawn.
        if (!IsRequiredSceneLoaded || _unit is not { IsExist: true } unit)
            return;
        // Also reached by living enemies after a quiet time, so Revive is not called for the dead
        // alone.
        unit.DeathHandler.Revive();
        unit.Body.Transform.Place = _place;
        PrepareUnit(unit);
    }

    /// <summary>
    /// Whichever scene was loaded, TrySpawn checks the required one itself.
    /// </summary>
    private void SceneLoaded(SceneId scene) => TrySpawn();

    private void SceneUnloaded(SceneId scene)
    {
        // The unloading of another scene leaves the enemy alone. This relies on IsLoaded being
        // false already when the event arrives.
        if (!IsRequiredSceneLoaded)
            DestroyUnit();
    }
}
