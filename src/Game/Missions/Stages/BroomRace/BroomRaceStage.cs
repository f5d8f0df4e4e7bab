using Korrin.UI;

namespace Korrin.Missions;

/// Checkpoints in the air, one after the other, before the time is up. A rival flies along and talks.
public sealed record BroomRaceStageConfig : AbstractMissionStageConfig
{
    /// Seconds.
    public required float MaxDuration { get; init; }
    public required BroomRacePathData PathData { get; init; }
    public required GameObjectAssetId CheckpointAssetId { get; init; }
    public required GameObjectAssetId EnemyAssetId { get; init; }
    /// Who rides: whoever is in play comes back afterwards. None: the player's choice.
    public CharacterId? Rider { get; init; }
    /// For riders who have none of their own.
    public EquipmentId? SpareBroom { get; init; }
    /// Says how many rings are done of how many.
    public LocalizationId ProgressLocalizationId { get; init; } = new("challenge/Rings");
    public bool EnableEnemyMessages { get; init; } = true;
    public IReadOnlyList<LocalizationId> EnemyLeadMessages { get; init; } = [];
    public IReadOnlyList<LocalizationId> EnemyLoseMessages { get; init; } = [];
    /// Seconds between two of them.
    public Interval EnemyMessageAppearDelay { get; init; } = new(4, 8);
    public override string StageName => $"Complete path on broom less then a ({MaxDuration})sec";
}

public sealed record BroomRacePathData
{
    /// A template with a path for its first component.
    public required GameObjectAssetId Path { get; init; }
    /// Metres between two checkpoints.
    public float PointOffset { get; init; } = 15;

    public IEnumerable<Place> GetPoints(SplinePath path)
    {
        var length = path.Splines[0].Length;
        for (var i = 0; i < (int)(length / PointOffset); i++)
            if (path.TryAt(i * PointOffset / length, out var place)) yield return place;
    }
}

public sealed class BroomRaceStage(BroomRaceStageConfig config, BaseMissionStageServicesContainer services, IHeroesSquadService squad, IMissionRestartService restart)
    : AbstractMissionStage<BroomRaceStageConfig>(config, services)
{
    /// Metres before the first ring.
    private const float RunUp = 8;

    private readonly List<RaceCheckpointController> _checkpoints = [];
    private readonly ChallengePopupViewModel _challenge = services.WindowProvider.GetPopup<ChallengePopupViewModel>(asSingle: true);
    private readonly CoroutineContainer _timer = new(), _messages = new();
    private SceneObject? _path;
    private SplineRacingEnemy? _enemy;
    private CharacterId? _ownHero;
    private int _collected;
    private bool _raceStarted;

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs =>
    [
        new PlayerDeathFailStageListenerConfig(), new TimeFailStageListenerConfig(Config.MaxDuration),
        new PredicateFailStageListenerConfig(FailMissionStageReason.PlayerMovedAway, () => _raceStarted && Player?.HasAttribute(UnitAttributesUtility.FloatInAir) != true),
    ];

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        _path = SpawnObject(Config.PathData.Path, Positions.Get(Config.PositionId));
        var path = _path.Get<SplinePath>();
        foreach (var place in Config.PathData.GetPoints(path))
        {
            var checkpoint = SpawnObject(Config.CheckpointAssetId, new() { Position = place.Position, Rotation = place.Rotation }).Get<RaceCheckpointController>();
            checkpoint.SetState(_checkpoints.Count == 0 ? CheckpointState.ReadyToCollect : CheckpointState.Waiting);
            checkpoint.OnPlayerTrigger += CheckpointReached;
            _checkpoints.Add(checkpoint);
        }
        _enemy = SpawnObject(Config.EnemyAssetId, new() { Position = _checkpoints[0].Transform.Position }).Get<SplineRacingEnemy>();
        return Task.CompletedTask;
    }

    protected override void OnEnter()
    {
        var timeLeft = new ProgressionObjective(Services.ActivityType, progress => TimeSpan.FromSeconds((1 - progress) * Config.MaxDuration).ToString("mm':'ss"), Config.Objective is { } header ? new(header) : null)
        {
            IsClockModeEnabled = true, IsVisible = true,
        };
        RegisterObjective(timeLeft);
        _timer.Start(CoroutineExtention.StartLerp(Config.MaxDuration, progress => timeLeft.Progress = progress));
        _challenge.RestartButtonClicked.AddListener(restart.InitiateRestart);
        _challenge.IsRestartButtonEnabled.Value = true;
        TellProgress();
        _challenge.MakeVisible.Execute();
        Begin().Forget();
    }

    protected override void OnExit(MissionStageProgressResponse response) => Clear();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        return Task.CompletedTask;
    }

    /// Onto the broom, and off.
    private async Task Begin()
    {
        var first = _checkpoints[0].Transform;
        PositionConfig start = new() { Position = first.Position - first.Forward * RunUp, Rotation = first.Rotation };
        if (Config.Rider is { } rider && squad.SelectedMember.CharacterId != rider)
        {
            _ownHero = squad.SelectedMember.CharacterId;
            squad.TrySelectMember(rider);
            await Wait.Until(() => Player is { IsActive: true } now && now.Stats.Preset.Id.ToString() == rider.ToString(), 3);
        }
        if (_path is null) return; // it was broken off meanwhile
        await Services.RepositioningService.MoveToPositionAsync(start, true);
        if (Player is not { } player || _path is null) return;
        player.State.Attributes.TryApply(UnitAttributesUtility.FloatInAir);
        player.TakeBroom(Config.SpareBroom);
        _raceStarted = true;
        _enemy?.SetPath(player, _path.Get<SplinePath>(), 0);
        if (Config.EnableEnemyMessages) _messages.Start(Taunt());
    }

    private void CheckpointReached(RaceCheckpointController checkpoint)
    {
        if (checkpoint.State != CheckpointState.ReadyToCollect) return;
        _collected++;
        checkpoint.SetState(CheckpointState.Collected);
        _checkpoints.Find(next => next.State == CheckpointState.Waiting)?.SetState(CheckpointState.ReadyToCollect);
        TellProgress();
        IsStageComplete = _collected == _checkpoints.Count;
    }

    private void TellProgress() => _challenge.UpdateDetails.Execute(Config.ProgressLocalizationId.ToString()!, _collected, _checkpoints.Count);

    private Routine Taunt()
    {
        var random = RandomServiceProvider.GetDefault();
        while (true)
        {
            yield return Wait.Seconds(random.Range(Config.EnemyMessageAppearDelay.Min, Config.EnemyMessageAppearDelay.Max));
            if (_enemy is not { IsAlive: true } enemy) yield break;
            var messages = enemy.IsLeadingRace ? Config.EnemyLeadMessages : Config.EnemyLoseMessages;
            if (messages.Count > 0) Services.UiHintService.SayAsync(enemy.Transform, messages[random.Range(0, messages.Count)]).Forget();
        }
    }

    private void Clear()
    {
        _timer.Stop();
        _messages.Stop();
        _challenge.RestartButtonClicked.RemoveListener(restart.InitiateRestart);
        _challenge.IsRestartButtonEnabled.Value = false;
        _challenge.MakeInvisible.Execute();
        if (_raceStarted && Player is { } player)
        {
            player.State.Attributes.TryRemove(UnitAttributesUtility.FloatInAir);
            player.Equipment?.BroomSlot.Unequip();
        }
        _raceStarted = false;
        if (_ownHero is { } own) squad.TrySelectMember(own);
        _ownHero = null;
        foreach (var checkpoint in _checkpoints) Services.GameObjectFactory.Destroy(checkpoint.SceneObject);
        _checkpoints.Clear();
        if (_enemy is { IsAlive: true } enemy) Services.GameObjectFactory.Destroy(enemy.SceneObject);
        if (_path is { IsAlive: true } path) Services.GameObjectFactory.Destroy(path);
        (_enemy, _path) = (null, null);
    }
}
