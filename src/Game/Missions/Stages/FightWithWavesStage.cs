namespace Korrin.Missions;

/// A fight against several waves of enemies.
public sealed record FightWithWavesStageConfig : AbstractMissionStageConfig
{
    /// Scenery for the time of the fight.
    public GameObjectAssetId? Environment { get; init; }
    public required FightWaveSetConfig WaveSetConfig { get; init; }
    public IReadOnlyList<FoeShout> Shouts { get; init; } = [];

    /// How the enemies take turns in attacking; null for the general rules.
    public IBotsBrainConfig? BotsBrainConfig { get; init; }

    /// Whether the remaining enemies are removed as soon as the stage has failed, and not only with the mission.
    public bool ClearWavesOnExit { get; init; }

    /// Whether defeated enemies stay until they crumble. False where another character takes a boss's place at once.
    public bool LeavesBodies { get; init; } = true;

    /// The share of the enemies' total health that the player has to take.
    public float FightProgressToCompletePhase { get; init; } = 1;

    /// The task while the boss's weak spot is open.
    public LocalizationId? WeakSpotObjective { get; init; }
    public override IEnumerable<FightWaveSetConfig> Fights => [WaveSetConfig];
    public override PositionId? EndsAt => PositionId;
    public override string StageName => "Fight with waves of enemies";
}

public sealed class FightWithWavesStage(
    FightWithWavesStageConfig config,
    BaseMissionStageServicesContainer services,
    WavesFight fight,
    FightWon won
) : AbstractMissionStage<FightWithWavesStageConfig>(config, services)
{
    /// Seconds for which defeated enemies stay before everything is removed.
    private const float ClearDelay = 3;

    /// Metres around the middle of the fight within which the player takes part, even if another fight has begun beside it.
    private const float Vicinity = 25;

    /// Metres within which the player is led back to a fight in the street. Other fights are marked wherever the player is.
    private const float StreetMarkDistance = 70;

    private readonly ProgressionObjective _objective = new(
        services.ActivityType,
        _ => "",
        config.Objective is { } header ? new(header) : null
    )
    {
        Place = () => fight.Nearest?.Body.Position,
    };
    private readonly ProgressionObjective _weakSpotObjective = new(services.ActivityType, _ => "", new(config.WeakSpotObjective));
    private IDisposable? _weakSpotListener;
    private FightGuide? _guide;
    private SceneObject? _environment;
    private IUnit? _boss;

    public override float Progress => fight.Progress;
    public override IReadOnlyDictionary<string, object> ExtraCompleteInfo =>
        new Dictionary<string, object> { ["Attacks"] = fight.TotalAttacks };

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        var spawnPoint = Positions.Get(Config.PositionId);
        if (Config.Environment is { } environment)
            _environment = SpawnObject(environment, spawnPoint);
        return fight.PrepareAsync(Config.WaveSetConfig, spawnPoint, Config.BotsBrainConfig, cancellationToken);
    }

    protected override void OnEnter()
    {
        if (Config.Objective is not null)
        {
            _objective.IsVisible = true;
            RegisterObjective(_objective);
        }
        fight.OnEnemyDead += TellLastEnemy;
        fight.OnProgress += UpdateProgress;
        Services.GoalView?.LookAt(StagePosition);
        fight.Enter();
        fight.Shout(Config.Shouts);
        if (!IsStageComplete)
        {
            var isInStreet = Services.ActivityType == GameplayActivityType.Encounter;
            _guide = new(
                fight,
                Mark,
                Services.PlayerProvider,
                Services.PointsOfInterestStorage,
                isInStreet ? StreetMarkDistance : float.PositiveInfinity,
                isComeUpon: isInStreet
            );
            _guide.PlayerNoticed += () => FireStageMetaDataAnalytic(new EnemyHasAggroToPlayerEvent());
            _guide.Start(StagePosition);
        }
        WatchWeakSpot();
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        _guide?.Stop();
        _weakSpotListener?.Dispose();
        if (response == MissionStageProgressResponse.Success)
            won.Revive();
        fight.Leave();
        if (response == MissionStageProgressResponse.Success && !Config.LeavesBodies)
        {
            won.BossRotation = _boss?.Body.Transform.Rotation;
            fight.ClearWaves(withBodies: true);
        }
        else if (Player is { State.IsDead: true })
            fight.ClearWaves();
        else if (
            response != MissionStageProgressResponse.Interrupted
            && (Config.FightProgressToCompletePhase < 1 || Config.ClearWavesOnExit)
        )
            fight.SendHome();
    }

    protected override async Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        if (fight.IsPrepared && clearReason == MissionClearReason.Complete)
            await Wait.Seconds(ClearDelay).Unless(cancellationToken);
        else if (clearReason == MissionClearReason.Fail)
            fight.SendHome();
        _guide?.Stop();
        fight.End(clearReason);
        if (_environment is { IsAlive: true } environment)
            Services.GameObjectFactory.Destroy(environment);
        _environment = null;
    }

    private void WatchWeakSpot()
    {
        if (
            Config.WeakSpotObjective is null
            || fight.AliveEnemies.FirstOrDefault(enemy => enemy.HasAttribute(UnitAttributesUtility.Boss)) is not { } boss
        )
            return;
        _boss = boss;
        RegisterObjective(_weakSpotObjective);
        _weakSpotListener = boss.State.Attributes.Subscribe(
            UnitAttributesUtility.WeakSpotOpen,
            isOpen => _weakSpotObjective.IsVisible = isOpen
        );
    }

    private void UpdateProgress(float progress)
    {
        _objective.Progress = _weakSpotObjective.Progress = progress;
        if (Services.PlayerProvider.IsPlayerNear(StagePosition, Vicinity))
            Services.ObjectivePresenter.Return(_objective);
        if (progress >= Config.FightProgressToCompletePhase)
            IsStageComplete = true;
    }

    private void TellLastEnemy(IUnit enemy)
    {
        if (fight.Progress >= 1)
            FireStageMetaDataAnalytic(new LastEnemyKilledEvent(enemy.Body.Position));
    }
}
