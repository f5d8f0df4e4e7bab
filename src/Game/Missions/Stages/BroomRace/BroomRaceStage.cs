namespace Korrin.Missions;

/// A race on brooms through checkpoints in the air, with a time limit. A rival flies beside the player and speaks.
public sealed record BroomRaceStageConfig : AbstractMissionStageConfig
{
    /// Seconds.
    public required float MaxDuration { get; init; }
    public required BroomRacePathData PathData { get; init; }
    public required GameObjectAssetId CheckpointAssetId { get; init; }

    /// The possible rivals: the first whose condition holds takes part.
    public required ConditionalAssetSet ConditionalEnemyId { get; init; }
    public int Laps { get; init; } = 1;

    /// The hero who has to ride; afterwards the previous hero returns. Null leaves the choice to the player.
    public CharacterId? Rider { get; init; }

    /// Where the player has to go to start the race after leaving it. Without a place it starts at once, wherever the player is.
    public PositionId MeetingPoint { get; init; } = new();

    /// A broom for heroes without one of their own.
    public EquipmentId? SpareBroom { get; init; }

    /// The task during the race. The stage's own objective leads to the meeting point.
    public LocalizationId RaceObjective { get; init; } = new("task/WinRace");

    /// The text for the number of completed rings.
    public LocalizationId ProgressLocalizationId { get; init; } = new("challenge/Rings");
    public bool EnableEnemyMessages { get; init; } = true;
    public IReadOnlyList<LocalizationId> EnemyLeadMessages { get; init; } = [];
    public IReadOnlyList<LocalizationId> EnemyLoseMessages { get; init; } = [];

    /// Seconds between two messages.
    public Interval EnemyMessageAppearDelay { get; init; } = new(4, 8);

    /// Seconds for which a message stays, and its place relative to the rival.
    public float EnemyMessageDuration { get; init; } = 1.3f;
    public Vector3 EnemyMessageOffset { get; init; }
    public override string StageName => $"Complete path on broom less then a ({MaxDuration})sec";
}

public sealed record BroomRacePathData
{
    /// A template whose first component is a path.
    public required GameObjectAssetId Path { get; init; }

    /// Metres between two checkpoints.
    public float PointOffset { get; init; } = 15;

    public IEnumerable<Place> GetPoints(SplinePath path) =>
        SplineContainerUtility.GetPointsAndDirections(path, PointOffset).Select(point => Place.Facing(point.Position, point.Direction));
}

public sealed class BroomRaceStage(
    BroomRaceStageConfig config,
    BaseMissionStageServicesContainer services,
    IHeroesSquadService squad,
    ICharacterFlyEnergyController breath,
    LentHeroes heroes,
    RingCourse course,
    ChallengeStart start,
    FinalCountdown countdown,
    IConditionFactory conditionFactory,
    IMissionRestartService restart
) : AbstractMissionStage<BroomRaceStageConfig>(config, services)
{
    /// Seconds for which the player cannot change heroes, renewed in each frame of the race.
    private const float Saddle = 0.3f;

    /// Metres from the meeting point within which the race starts.
    private const float Here = 12;

    /// Seconds until the start.
    private const float Countdown = 3;

    /// Seconds for getting on the broom again after leaving it by mistake.
    private const float Slip = 2;

    private static readonly UnitAttribute[] Flying = [UnitAttributesUtility.FloatInAir, UnitAttributesUtility.Racing];

    private readonly CoroutineContainer _race = new();
    private readonly CoroutineContainer _messages = new();
    private SceneObject? _path;
    private SplineRacingEnemy? _enemy;

    /// Who was in play before another hero had to ride.
    private CharacterId? _previous;
    private bool _isFlying;
    private double _lastFlight;
    private bool _isTimeUp;
    private bool _isGivenUp;

    private bool IsStory => Services.ActivityType == GameplayActivityType.MainQuests;
    private HeroSquadViewModel Cards => Services.WindowProvider.GetScreen<BattleScreenViewModel>().HeroSquadViewModel;

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs =>
        [
            new PlayerDeathFailStageListenerConfig(),
            new PredicateFailStageListenerConfig(FailMissionStageReason.RaceLost, () => _isTimeUp),
            new PredicateFailStageListenerConfig(FailMissionStageReason.Restart, () => _isGivenUp),
            new PredicateFailStageListenerConfig(FailMissionStageReason.LeftBroom, IsOff),
        ];

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        _path = SpawnObject(Config.PathData.Path, Positions.Get(Config.PositionId));
        var lap = Config.PathData.GetPoints(_path.Get<SplinePath>()).ToList();
        course.Prepare(
            Services.AssetDatabase.GetGameObject(Config.CheckpointAssetId),
            lap,
            new() { ProgressLocalizationId = Config.ProgressLocalizationId },
            Config.Laps
        );
        if (!Config.ConditionalEnemyId.TryGetAsset(conditionFactory, out var rival))
            throw new ConfigurationException("Nobody is there to race against.");
        _enemy = SpawnObject(rival, new() { Position = lap[0].Position, Rotation = lap[0].Rotation }).Get<SplineRacingEnemy>();
        return Task.CompletedTask;
    }

    protected override void OnEnter()
    {
        course.OnDone += Win;
        _race.Start(Race());
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        // In a job the next race begins at once after a lost one or "Start over". The story moves the player itself.
        if (!IsStory && (_isTimeUp || _isGivenUp))
            Player?.SetDown(course.Start);
        Clear();
        // The winner of a job stays for the loser's words. In the story Almo stands there anyway.
        if (response != MissionStageProgressResponse.Success || IsStory)
            BringOwnBack();
    }

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        BringOwnBack();
        return Task.CompletedTask;
    }

    private bool IsOff()
    {
        if (!_isFlying || Player?.HasAttribute(UnitAttributesUtility.FloatInAir) == true)
            _lastFlight = Clock.Now;
        return Clock.Now > _lastFlight + Slip;
    }

    /// Waits with the race until the player is at the meeting point. In a job it begins at once for players who are still at the start.
    private Routine Meet()
    {
        if (Config.MeetingPoint.IsNone() || !IsStory && Services.PlayerProvider.IsPlayerNear(course.Start.Position, Here))
            yield break;
        var place = Positions.Get(Config.MeetingPoint).Position;
        while (Player?.State.IsOnGround != true || !Services.PlayerProvider.IsPlayerNear(place, Here))
        {
            Mark.Show(true, () => new MissionPointOfInterest(At(Config.MeetingPoint), IndicatorType.ReachPoint));
            yield return Wait.Frame;
        }
        Mark.Hide();
    }

    /// The race: the hero gets on the broom, and after a countdown it starts.
    private Routine Race()
    {
        yield return Wait.For(Meet());
        yield return Wait.For(Mount());
        if (Player is not { } player)
            yield break;
        yield return Wait.For(start.CountDown(course.Start, Countdown, Config.RaceObjective));
        ReleasePlayer();
        player.State.Attributes.TryApply(Flying);
        _isFlying = true;
        course.Enter(StartOver);
        _enemy!.SetPath(player, _path!.Get<SplinePath>(), 0);
        if (Config.EnableEnemyMessages)
            _messages.Start(Taunt());

        var timeLeft = new ProgressionObjective(
            Services.ActivityType,
            progress => countdown.IsShown ? "" : TimeSpan.FromSeconds((1 - progress) * Config.MaxDuration).ToString("mm':'ss"),
            new(Config.RaceObjective)
        )
        {
            IsClockModeEnabled = true,
            IsVisible = true,
            Place = () => course.Next,
        };
        RegisterObjective(timeLeft);
        var cards = Cards;
        for (var time = 0f; time < Config.MaxDuration; time += Clock.Delta)
        {
            if (Config.Rider == squad.SelectedMember.CharacterId)
            {
                cards.BlockHeroSelection.Execute(Saddle);
                cards.MakeInvisible.Execute();
            }
            timeLeft.Progress = time / Config.MaxDuration;
            countdown.Follow(Config.MaxDuration - time);
            yield return Wait.Frame;
        }
        _isTimeUp = true;
    }

    private async Task Mount()
    {
        if (Config.Rider is { } rider && squad.SelectedMember.CharacterId != rider)
        {
            heroes.KeepOwn();
            _previous = squad.SelectedMember.CharacterId;
            if (squad.TrySelectMember(rider) != SelectSquadHeroResponse.Success)
                squad.TrySelectFirstAliveMember(); // if the rider cannot play, another hero takes part, if need be on a thread
        }
        if (_path is null || Player is not { } player)
            return; // the race has been ended meanwhile
        HoldPlayer(); // from now on no other hero can take the place on the broom
        await Services.RepositioningService.MoveToPositionAsync(
            new() { Position = course.Start.Position, Rotation = course.Start.Rotation },
            true
        );
        if (_path is null)
            return; // the race has been ended during the move
        breath.RestoreEnergy(); // a race lost several times takes longer than one breath
        player.State.Attributes.TryApply(UnitAttributesUtility.FloatInAir);
        player.TakeBroom(Config.SpareBroom);
    }

    /// Restarts the race. Side missions have a restart of their own.
    private void StartOver()
    {
        if (IsStory)
            restart.InitiateRestart();
        else
            _isGivenUp = true;
    }

    private void Win()
    {
        _isFlying = false; // from now on a landing no longer loses the race
        DeedDone(); // the player may quit before the loser has spoken
        IsStageComplete = true;
    }

    private Routine Taunt()
    {
        var random = RandomServiceProvider.GetDefault();
        while (true)
        {
            yield return Wait.Seconds(random.Range(Config.EnemyMessageAppearDelay.Min, Config.EnemyMessageAppearDelay.Max));
            if (_enemy is not { IsAlive: true } enemy)
                yield break;
            var messages = enemy.IsLeadingRace ? Config.EnemyLeadMessages : Config.EnemyLoseMessages;
            if (messages.Count > 0)
                Services
                    .UiHintService.ShowBubbleMessageAsync(
                        enemy.Transform,
                        messages[random.Range(0, messages.Count)],
                        Config.EnemyMessageDuration,
                        Config.EnemyMessageOffset,
                        enemy.Gone
                    )
                    .Forget();
        }
    }

    private void BringOwnBack()
    {
        if (_previous is not { } previous)
            return;
        _previous = null;
        if (squad.HasTemporaryCharacter) // the guest may have been in play
            squad.TrySelectMember(previous);
        else
            heroes.BringOwnBack();
    }

    private void Clear()
    {
        _race.Stop();
        _messages.Stop();
        start.Free();
        countdown.Hide();
        course.OnDone -= Win;
        course.Clear();
        if (_path is null)
            return;
        Cards.MakeVisible.Execute();
        if (Player is { } player)
        {
            player.State.Attributes.TryRemove(Flying);
            player.Equipment?.BroomSlot.Unequip();
        }
        _isFlying = false;
        if (_enemy is { IsAlive: true } enemy)
            Services.GameObjectFactory.Destroy(enemy.SceneObject);
        if (_path is { IsAlive: true } path)
            Services.GameObjectFactory.Destroy(path);
        _enemy = null;
        _path = null;
    }
}
