namespace Korrin.Missions;

/// The player collects coins at a place for a limited time. Coins that are left can be collected on the next visit.
public sealed record CollectRewardDuringTimeStageConfig : AbstractMissionStageConfig
{
    /// The scene of the place, which is loaded only for this stage; null if the place is part of the city.
    public SceneId? Location { get; init; }
    public int SingleCoinReward { get; init; }

    /// Seconds.
    public int TimeToCollect { get; init; }
    public required PositionId TeleportPosition { get; init; }
    public IReadOnlyList<PositionId> RewardPositionSet { get; init; } = [];

    /// The player's place afterwards; null for the place from before.
    public PositionId? ReturnPosition { get; init; }

    /// The hero's lines when all coins are taken. The clock then jumps to its end.
    public IReadOnlyList<SpokenLine> LinesWhenAllIsTaken { get; init; } = [];
    public SoundId TicId { get; init; } = new("ClockTick");
    public SoundId TacId { get; init; } = new("TimerTick");
    public override string StageName =>
        $"Teleport to ({Location?.ToString() ?? TeleportPosition.ToString()}) and collect {RewardPositionSet.Count} coins during {TimeToCollect}sec.";
}

public sealed class CollectRewardDuringTimeStage(
    CollectRewardDuringTimeStageConfig config,
    BaseMissionStageServicesContainer services,
    IRewardSpawner rewardSpawner,
    ISoundsManager soundsManager,
    ITeleportPlayerService teleportPlayerService,
    ISceneLoadService scenes
) : AbstractMissionStage<CollectRewardDuringTimeStageConfig>(config, services)
{
    private const float FadeSeconds = 0.4f;

    /// Seconds between two ticks of the clock, at first and at the end, and how many seconds the end lasts.
    private const float Tick = 0.8f;
    private const float LastTick = 0.3f;
    private const float Last = 3;

    /// Seconds for a player who comes again and finds no coins left.
    private const float LookRound = 8;

    private readonly List<RewardEmitterWrapper> _rewardEmitters = [];
    private readonly CoroutineContainer _timer = new();
    private readonly CancellationTokenSource _end = new();
    private PositionConfig? _cachedPlayerPosition;
    private CollectRewardEnvironmentController? _sleeper;
    private SceneId? _location;

    protected override async Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        MissionScreensUtility.SetActive(Services.WindowProvider, false);
        try
        {
            await GoIn();
        }
        finally
        {
            MissionScreensUtility.SetActive(Services.WindowProvider, true);
        }
    }

    private async Task GoIn()
    {
        if (Config.Location is { } location)
        {
            _location = location;
            _sleeper = await scenes.LoadAdditiveAndGetComponentAsync<CollectRewardEnvironmentController>(location.ToString()!);
        }
        else
            _sleeper = Scenes.Find<CollectRewardEnvironmentController>();
        foreach (var position in Config.RewardPositionSet.Where(position => !rewardSpawner.IsTaken(Once(position))))
            _rewardEmitters.Add(
                await rewardSpawner.SpawnRewardEmitterAsync(Positions.Get(position).Position, Config.SingleCoinReward, Once(position))
            );
        if (Config.ReturnPosition is { } back)
            _cachedPlayerPosition = Positions.Get(back);
        else if (Player is { Body: var body })
            _cachedPlayerPosition = new() { Position = body.Position, Rotation = Quaternion.Look(body.Forward) };
        Player?.Events.Fire(new PlayerDisableSignal());
        _sleeper?.Rest(); // the last round may have ended with the sleeper awake
        await teleportPlayerService.TeleportByDoorAsync(Positions.Get(Config.TeleportPosition));
    }

    protected override void OnEnter()
    {
        var allTaken = Task.WhenAll(_rewardEmitters.Select(emitter => emitter.ObserveCollectionAsync(default)));
        allTaken.Forget();
        var timeLeft = new ProgressionObjective(
            Services.ActivityType,
            progress => TimeSpan.FromSeconds((1 - progress) * Config.TimeToCollect).ToString("mm':'ss"),
            Config.Objective is { } header ? new(header) : null
        )
        {
            IsClockModeEnabled = true,
            IsVisible = true,
            Place = FindNearest,
        };
        RegisterObjective(timeLeft);
        _timer.Start(Count(timeLeft, allTaken));
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        StopCounting();
        _rewardEmitters.ForEach(emitter => emitter.Cancel());
        _rewardEmitters.Clear();
    }

    protected override async Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        StopCounting(); // otherwise the removed coins would count as taken
        foreach (var emitter in _rewardEmitters)
            await emitter.ObserveCollectionAsync(new(true)); // the token is already cancelled, which removes the emitter at once
        _rewardEmitters.Clear();
        await GoBack();
        _sleeper = null;
        if (_location is not { } location)
            return;
        _location = null;
        await scenes.UnloadAsync(location.ToString()!);
    }

    private void StopCounting()
    {
        _timer.Stop();
        _end.Cancel();
    }

    private Routine Count(ProgressionObjective timeLeft, Task allTaken)
    {
        var nextTick = Tick;
        var ticks = 0;
        var isPraised = false;
        for (var time = 0f; time < Config.TimeToCollect; time += Clock.Delta)
        {
            if (_rewardEmitters.Count == 0 && time >= LookRound && Config.TimeToCollect - time > Last)
                nextTick = time = Config.TimeToCollect - Last; // there was nothing to take: skips to the last seconds
            else if (_rewardEmitters.Count > 0 && allTaken.IsCompleted && !isPraised)
            {
                isPraised = true;
                Services
                    .UiHintService.SayAll(
                        Config.LinesWhenAllIsTaken,
                        Services.PointsProvider,
                        Services.PlayerProvider,
                        isWatched: false,
                        _end.Token
                    )
                    .Forget();
            }
            timeLeft.Progress = time / Config.TimeToCollect;
            if (Config.TimeToCollect - time <= Last)
                _sleeper?.NotifyTimeRunningOut();
            if (time >= nextTick)
            {
                soundsManager.Play((ticks++ % 2 == 0 ? Config.TicId : Config.TacId).ToString()!);
                nextTick += Config.TimeToCollect - time > Last ? Tick : LastTick;
            }
            yield return Wait.Frame;
        }
        if (_sleeper?.DragonAwakeCutscene is { } waking)
            yield return Wait.For(Watch(waking));
        yield return Wait.For(GoBack());
        _sleeper?.Rest();
        IsStageComplete = true;
    }

    private Vector3? FindNearest() =>
        Player is { IsExist: true, Body.Position: var hero }
            ? _rewardEmitters
                .Select(emitter => emitter.Place)
                .Where(place => place is not null)
                .MinBy(place => Vector3.Distance(place!.Value, hero))
            : null;

    private async Task Watch(Cutscene waking)
    {
        HoldPlayer();
        MissionScreensUtility.SetActive(Services.WindowProvider, false);
        await Services.CutsceneManager.PrepareAndPlayCutscene(waking, _end.Token);
        if (_end.IsCancellationRequested)
            waking.Stop(); // otherwise its camera would stay
        MissionScreensUtility.SetActive(Services.WindowProvider, true);
        ReleasePlayer();
    }

    /// Takes the player back to the place from before.
    private async Task GoBack()
    {
        if (_cachedPlayerPosition is not { } before)
            return;
        _cachedPlayerPosition = null;
        if (Player is { State.IsDead: false })
            await Services.MovePlayerInTheDark(before, FadeSeconds);
    }
}

/// The place with the coins, where a dragon sleeps. It wakes up when the time is over.
public sealed class CollectRewardEnvironmentController : SceneComponent
{
    private const string Sleeping = "Sleep";

    private bool _isAwake;

    /// The cutscene at the end.
    public Cutscene? DragonAwakeCutscene { get; init; }
    public Animator? Sleeper { get; init; }

    public void NotifyTimeRunningOut()
    {
        if (_isAwake)
            return;
        _isAwake = true;
        Sleeper?.Set(Sleeping, false);
    }

    public void Rest()
    {
        _isAwake = false;
        Sleeper?.Set(Sleeping, true);
    }

    protected override void OnStarted() => Rest();
}
