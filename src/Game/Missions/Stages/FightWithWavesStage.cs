using R3;

namespace Korrin.Missions;

/// A fight against one wave after the other.
public sealed record FightWithWavesStageConfig : AbstractMissionStageConfig
{
    /// Stands there during the fight.
    public GameObjectAssetId? Environment { get; init; }
    public required FightWaveSetConfig WaveSetConfig { get; init; }
    /// How the enemies take turns; none: as everywhere.
    public IBotsBrainConfig? BotsBrainConfig { get; init; }
    public bool ClearWavesOnExit { get; init; }
    /// Share of all health that must be gone.
    public float FightProgressToCompletePhase { get; init; } = 1;
    public override string StageName => "Fight with waves of enemies";
}

public sealed class FightWithWavesStage(
    FightWithWavesStageConfig config, BaseMissionStageServicesContainer services, IBotsBrainConfigStorage botsBrainConfigStorage, IBotsBrainProvider botsBrainProvider,
    IBotTargetsStorage targetsStorage, IBotsBrainFactory botsBrainFactory, IWaveControllerFactory waveControllerFactory)
    : AbstractMissionStage<FightWithWavesStageConfig>(config, services)
{
    /// Seconds that the beaten stay before everything is cleared away.
    private const float ClearDelay = 3;

    private readonly List<WaveController> _waves = [];
    private readonly List<IDisposable> _disposables = [];
    private readonly ProgressionObjective _objective = new(services.ActivityType, _ => "", config.Objective is { } header ? new(header) : null);
    private float[] _stagePoints = [];
    private IBotsBrain? _botsBrain;
    private int _currentWaveIndex;
    private SceneObject? _environment;

    protected override async Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        var spawnPoint = Positions.Get(Config.PositionId);
        if (Config.Environment is { } environment) _environment = SpawnObject(environment, spawnPoint);
        botsBrainConfigStorage.SetConfigForTarget(Player!, Config.BotsBrainConfig);
        _botsBrain = botsBrainFactory.Create();
        foreach (var wave in Config.WaveSetConfig.Waves)
        {
            var controller = waveControllerFactory.Spawn(wave, Config.WaveSetConfig, spawnPoint, _botsBrain);
            _waves.Add(controller);
            await Wait.For(controller.Prepare()).With(cancellationToken);
        }
        _stagePoints = CreateStagePoints();
        _botsBrain.SetPlay(true);
        botsBrainProvider.Add(_botsBrain);
        targetsStorage.Add(Player!);
    }

    protected override void OnEnter()
    {
        _currentWaveIndex = 0;
        if (_waves.Count > 0) _waves[0].Enter();
        if (Config.Objective is not null)
        {
            _objective.IsVisible = true;
            RegisterObjective(_objective);
        }
        foreach (var wave in _waves)
        {
            wave.OnEnemyDead += TellLastEnemy;
            _disposables.Add(wave.CurrentHealth.Subscribe(UpdateProgress));
        }
        if (_waves.Count == 0) UpdateProgress(0);
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        UnsubscribeFromUpdates();
        if (response != MissionStageProgressResponse.Success || Config.FightProgressToCompletePhase < 1 || Config.ClearWavesOnExit) ClearWaves();
    }

    protected override async Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        if (_botsBrain is not { } brain) return;
        if (Player is { } player) botsBrainConfigStorage.ResetConfig(player);
        if (clearReason == MissionClearReason.Complete) await Wait.Seconds(ClearDelay).Unless(cancellationToken);
        UnsubscribeFromUpdates();
        ClearWaves();
        botsBrainProvider.Remove(brain.Id);
        brain.SetPlay(false);
        _botsBrain = null;
        if (_environment is { IsAlive: true } environment) Services.GameObjectFactory.Destroy(environment);
        _environment = null;
    }

    private float GetHealthWavesProgress() => _waves.Sum(wave => wave.MaxHealth) is var all and > 0 ? 1 - (float)_waves.Sum(wave => wave.CurrentHealth.CurrentValue) / all : 1;

    /// How much of the whole fight must be over when each wave begins.
    private float[] CreateStagePoints()
    {
        float all = _waves.Sum(wave => wave.MaxHealth), before = 0;
        var points = new float[_waves.Count];
        for (var i = 0; i < points.Length; before += _waves[i++].MaxHealth) points[i] = before * _waves[i].StartNextWaveCondition / all;
        return points;
    }

    private void UpdateProgress(int _)
    {
        var progress = GetHealthWavesProgress();
        _objective.Progress = progress;
        if (progress >= Config.FightProgressToCompletePhase) IsStageComplete = true;
        else if (_currentWaveIndex + 1 < _waves.Count && progress >= _stagePoints[_currentWaveIndex + 1]) _waves[++_currentWaveIndex].Enter();
    }

    private void TellLastEnemy()
    {
        if (GetHealthWavesProgress() >= 1 && Player is { } player) FireStageMetaDataAnalytic(new LastEnemyKilledEvent(player.Body.Position));
    }

    private void UnsubscribeFromUpdates()
    {
        foreach (var wave in _waves) wave.OnEnemyDead -= TellLastEnemy;
        _disposables.ForEach(one => one.Dispose());
        _disposables.Clear();
    }

    private void ClearWaves()
    {
        foreach (var wave in _waves) wave.Clear();
        _waves.Clear();
    }
}
