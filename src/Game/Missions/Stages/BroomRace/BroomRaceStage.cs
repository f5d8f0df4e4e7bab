namespace Korrin.Missions;

/// A race through checkpoints in the air, one after the other, before the time is up. A rival flies along and talks.
public sealed record BroomRaceStageConfig : AbstractMissionStageConfig
{
    /// Seconds.
    public required float MaxDuration { get; init; }
    public required BroomRacePathData PathData { get; init; }
    public required GameObjectAssetId CheckpointAssetId { get; init; }

    /// The rivals, of whom the first one races who is ready now.
    public required ConditionalAssetSet ConditionalEnemyId { get; init; }
    public int Laps { get; init; } = 1;

    /// Whether the rival can win, and both end where they began. Otherwise the rival only talks.
    public bool RivalMayWin { get; init; }

    /// The hero who rides; whoever is in play comes back afterwards. Without one it is the player's choice.
    public CharacterId? Rider { get; init; }

    /// Where the race begins for whoever comes back to it; without a place it begins at once, wherever the player is.
    public PositionId MeetingPoint { get; init; } = new();

    /// A broom for riders who have none of their own.
    public EquipmentId? SpareBroom { get; init; }

    /// The text that says how many rings are done of how many.
    public LocalizationId ProgressLocalizationId { get; init; } = new("challenge/Rings");
    public bool EnableEnemyMessages { get; init; } = true;
    public IReadOnlyList<LocalizationId> EnemyLeadMessages { get; init; } = [];
    public IReadOnlyList<LocalizationId> EnemyLoseMessages { get; init; } = [];

    /// What the rival says on the radio who has won, and the rival's name.
    public LocalizationId? VictoryMessage { get; init; }
    public LocalizationId? Rival { get; init; }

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

    public IEnumerable<Place> GetPoints(SplinePath path) =>
        SplineContainerUtility.GetPointsAndDirections(path, PointOffset).Select(point => Place.Facing(point.Position, point.Direction));
}

public sealed class BroomRaceStage(
    BroomRaceStageConfig config,
    BaseMissionStageServicesContainer services,
    IHeroesSquadService squad,
    RingCourse course,
    ChallengeStart start,
    IConditionFactory conditionFactory,
    IMissionRestartService restart,
    MainQuestChainsProgressService story,
    ISignalObserver signals
) : AbstractMissionStage<BroomRaceStageConfig>(config, services)
{
    /// Seconds for which the rival's word of victory is shown.
    private const float Gloating = 6;

    /// Seconds for which whoever rides for the squad can't be relieved, counted from each moment of the race.
    private const float Saddle = 0.3f;

    /// Metres from the meeting point.
    private const float Here = 12;

    /// Seconds until the start.
    private const float Countdown = 3;

    /// Seconds in which the player enjoys the last ring and reads what it brings.
    private const float Cheer = 2.2f;
    private const string Victory = "challenge/First";

    /// Seconds in which whoever got off by a wrong button may get on again.
    private const float Slip = 2;

    /// The rival's share of his speed that he gives away in each new race of the story, and the least he keeps: nobody is to stay here.
    private const float Mercy = 0.12f;
    private const float Pride = 0.5f;

    private static readonly UnitAttribute[] Flying = [UnitAttributesUtility.FloatInAir, UnitAttributesUtility.Racing];

    private readonly CoroutineContainer _race = new();
    private readonly CoroutineContainer _messages = new();
    private SceneObject? _path;
    private SplineRacingEnemy? _enemy;
    private CharacterId? _ownHero;
    private bool _isFlying;
    private double _lastFlight;
    private bool _isTimeUp;
    private bool _isBeaten;
    private bool _isGivenUp;

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs =>
        [
            new PlayerDeathFailStageListenerConfig(),
            new PredicateFailStageListenerConfig(FailMissionStageReason.TimeLeft, () => _isTimeUp),
            new PredicateFailStageListenerConfig(FailMissionStageReason.RivalWon, () => _isBeaten),
            new PredicateFailStageListenerConfig(FailMissionStageReason.Restart, () => _isGivenUp),
            new PredicateFailStageListenerConfig(FailMissionStageReason.LeftBroom, IsOff),
        ];

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        _path = SpawnObject(Config.PathData.Path, Positions.Get(Config.PositionId));
        var lap = Config.PathData.GetPoints(_path.Get<SplinePath>()).ToList();
        var finish = Config.RivalMayWin ? lap.Take(1) : [];
        course.Prepare(
            Services.AssetDatabase.GetGameObject(Config.CheckpointAssetId),
            Enumerable.Repeat(lap, Config.Laps).SelectMany(places => places).Concat(finish),
            new() { ProgressLocalizationId = Config.ProgressLocalizationId }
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

    protected override void OnExit(MissionStageProgressResponse response) => Clear();

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Clear();
        return Task.CompletedTask;
    }

    private bool IsOff()
    {
        if (!_isFlying || Player?.HasAttribute(UnitAttributesUtility.FloatInAir) == true)
            _lastFlight = Clock.Now;
        return Clock.Now > _lastFlight + Slip;
    }

    /// Rings and rival wait for whoever has gone away.
    private Routine Meet()
    {
        if (Config.MeetingPoint.IsNone())
            yield break;
        var place = Positions.Get(Config.MeetingPoint).Position;
        while (Player is not { State.IsOnGround: true } player || Vector3.Distance(player.Body.Position, place) > Here)
        {
            Mark.Show(true, () => new MissionPointOfInterest(At(Config.MeetingPoint), IndicatorType.ReachPoint));
            yield return Wait.Frame;
        }
        Mark.Hide();
    }

    /// The race: onto the broom, three, two, one, and off.
    private Routine Race()
    {
        yield return Wait.For(Meet());
        yield return Wait.For(Mount());
        if (Player is not { } player)
            yield break;
        yield return Wait.For(start.CountDown(course.Start, Countdown, Config.Objective ?? Config.ProgressLocalizationId));
        player.State.Attributes.TryApply(Flying);
        _isFlying = true;
        course.Enter(StartOver);
        var zeal = Zeal();
        var seconds = Config.MaxDuration / zeal;
        _enemy!.SetPath(player, _path!.Get<SplinePath>(), 0, zeal);
        if (Config.EnableEnemyMessages)
            _messages.Start(Taunt());

        var timeLeft = new ProgressionObjective(
            Services.ActivityType,
            progress => TimeSpan.FromSeconds((1 - progress) * seconds).ToString("mm':'ss"),
            Config.Objective is { } header ? new(header) : null
        )
        {
            IsClockModeEnabled = true,
            IsVisible = true,
            Place = () => course.Next,
        };
        RegisterObjective(timeLeft);
        var heroes = Services.WindowProvider.GetScreen<BattleScreenViewModel>().HeroSquadViewModel;
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            if (Config.Rider == squad.SelectedMember.CharacterId)
                heroes.BlockHeroSelection.Execute(Saddle);
            timeLeft.Progress = time / seconds;
            if (Config.RivalMayWin && _enemy.Laps >= Config.Laps)
                Lose();
            yield return Wait.Frame;
        }
        _isTimeUp = true;
    }

    private float Zeal() =>
        Services.ActivityType == GameplayActivityType.MainQuests && story.HasAcceptedMission(out _)
            ? MathF.Max(1 - Mercy * (story.GetAcceptedMissionProgress().Attempts - 1), Pride)
            : 1;

    private async Task Mount()
    {
        if (Config.Rider is { } rider && squad.SelectedMember.CharacterId != rider)
        {
            _ownHero = squad.SelectedMember.CharacterId;
            if (squad.TrySelectMember(rider) != SelectSquadHeroResponse.Success)
                squad.TrySelectFirstAliveMember(); // the first of the squad gets through the rings on a thread
            var racer = squad.SelectedMember.CharacterId;
            await Wait.Until(() => Player is { IsActive: true } now && now.Stats.Preset.Id.ToString() == racer.ToString(), 3);
        }
        if (_path is null || Player is not { } player)
            return; // the race was broken off meanwhile
        await Services.RepositioningService.MoveToPositionAsync(
            new() { Position = course.Start.Position, Rotation = course.Start.Rotation },
            true
        );
        player.State.Attributes.TryApply(UnitAttributesUtility.FloatInAir);
        player.TakeBroom(Config.SpareBroom);
    }

    /// Begins the race anew. Jobs have a way of their own for that.
    private void StartOver()
    {
        if (Services.ActivityType == GameplayActivityType.MainQuests)
            restart.InitiateRestart();
        else
            _isGivenUp = true;
    }

    private void Lose()
    {
        if (!_isBeaten && Config is { VictoryMessage: { } words, Rival: { } rival })
            signals.Fire(new WalkieTalkieMessageSignal(rival, words, Gloating));
        _isBeaten = true;
    }

    private void Win()
    {
        _isFlying = false; // a player who lands now has won all the same
        if (Config.RivalMayWin)
            Services.UiNotificationsService.ShowNotificationAsync(Victory, default, Cheer).Forget();
        _race.Start(CoroutineExtention.WaitAndStart(Cheer, () => IsStageComplete = true));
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
                Services.UiHintService.SayAsync(enemy.Transform, messages[random.Range(0, messages.Count)], enemy.Gone).Forget();
        }
    }

    private void Clear()
    {
        _race.Stop();
        _messages.Stop();
        start.Free();
        course.OnDone -= Win;
        course.Clear();
        if (_path is null)
            return;
        if (Player is { } player)
        {
            player.State.Attributes.TryRemove(Flying);
            player.Equipment?.BroomSlot.Unequip();
        }
        _isFlying = false;
        if (_ownHero is { } own)
            squad.TrySelectMember(own);
        _ownHero = null;
        if (_enemy is { IsAlive: true } enemy)
            Services.GameObjectFactory.Destroy(enemy.SceneObject);
        if (_path is { IsAlive: true } path)
            Services.GameObjectFactory.Destroy(path);
        _enemy = null;
        _path = null;
    }
}
