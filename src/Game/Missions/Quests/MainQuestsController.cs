namespace Korrin.Missions;

/// A main mission was completed.
public sealed record MainMissionCompleteSignal : IActivityCompletedSignal;

/// Places the hero in the world after the login, and runs the missions of the story.
public sealed class MainQuestsController(
    IMainQuestService mainQuestService,
    ISignalBus signalBus,
    IPlayerFactory playerFactory,
    IHeroesSquadService squadService,
    IPlayerProvider playerProvider,
    IPlayerRepositioningService playerRepositioningService,
    IWindowProvider windowProvider,
    IUINavigator navigator,
    IFadePopupService fadePopupService,
    ISceneLoadService sceneLoadService,
    ITriggerableActionsQueueController triggerableActionsQueueController,
    IActivityAvailabilityResolver activityAvailabilityResolver,
    IUiNotificationService notifications,
    ITimeModeProvider time,
    Refuges refuges,
    PlaceOfRest placeOfRest
) : QuestLoop(mainQuestService, notifications), INeedInitialize
{
    /// Metres from the mission. A player who was defeated farther away was busy with something else.
    private const float SameFight = 100;

    /// The most hours by which the time of day may change while the player sees it.
    private const float SameHour = 0.25f;

    /// Seconds: long enough to be read after the dark screen.
    private const float ConsolationTime = 12;
    private static readonly LocalizationId Otti = new("radio/Otti");
    private static readonly LocalizationId Consolation = new("say/OttiDefeat");

    private IDisposable? _availabilityListener;
    private bool _isRepositionNeed;
    private Vector3? _fellAt;

    public void Initialize()
    {
        signalBus.Subscribe<LoginCompleteSignal>(LoginComplete);
        signalBus.Subscribe<RevivePlayerFailSignal>(RestartMission);
        signalBus.Subscribe<MissionRestartSignal>(RestartMission);
        _availabilityListener = activityAvailabilityResolver.SubscribeOnAvailabilityChanged(
            GameplayActivityType.MainQuests,
            OnMissionAvailabilityChanged
        );
    }

    public override void Dispose()
    {
        signalBus.Unsubscribe<LoginCompleteSignal>(LoginComplete);
        signalBus.Unsubscribe<SceneLoadedSignal>(SceneLoaded);
        signalBus.Unsubscribe<RevivePlayerFailSignal>(RestartMission);
        signalBus.Unsubscribe<MissionRestartSignal>(RestartMission);
        _availabilityListener?.Dispose();
        base.Dispose();
    }

    protected override void PassBegins() => signalBus.Fire(new GameplayLoopStartedSignal());

    protected override void PassStopped() => signalBus.Fire(new GameplayLoopEndedSignal());

    protected override async Task PlayNextMission(CancellationToken token)
    {
        await PlacePlayer(); // before the first stage, which may move the player elsewhere
        if (!mainQuestService.HasAcceptedMission())
            await mainQuestService.WaitForAcceptMissionAsync(token);
        await (IsAtAnotherHour() ? fadePopupService.HideBehindAsync(0, Prepare) : Prepare());
        var response = await mainQuestService.StartAsync(token);
        signalBus.Fire(new MainQuestResponseSignal(response));
        if (response.IsSuccess)
        {
            signalBus.Fire(new MainMissionCompleteSignal());
            await mainQuestService.ClearAndDestroyAsync(false, MissionClearReason.Complete, default);
            if (!token.IsCancellationRequested) // otherwise a restart has offered the next mission already
                SpawnNextMission();
            triggerableActionsQueueController.TriggerAsyncAndForget(TriggerableActionTriggerType.MainQuestComplete);
        }
        else if (response.FailReason != FailMissionStageReason.Restart)
        {
            Notifications.TellFailure(response.FailReason);
            if (response.FailReason is FailMissionStageReason.PlayerMovedAway or FailMissionStageReason.LeftBroom)
                await LetGo();
            else
                signalBus.Fire(new MissionRestartSignal(MissionRestartReason.RestartMission));
        }

        Task Prepare() => mainQuestService.PrepareAsync(token);
    }

    /// The player has moved away: the mission is reset and waits at its place.
    private async Task LetGo()
    {
        await StopAndClear(MissionClearReason.Restart);
        SpawnNextMission();
    }

    protected override async Task BeforeRestart()
    {
        _fellAt = playerProvider.Unit is { State.IsDead: true } fallen ? fallen.Body.Position : null;
        await fadePopupService.ShowAsync(0);
        await StopAndClear(MissionClearReason.Restart);
        await sceneLoadService.UnloadAllAdditiveAsync();
        if (playerProvider.IsUnitExist)
            playerProvider.Unit!.DeathHandler.Revive();
        else
            playerFactory.SpawnPlayer(squadService.SelectedMember);
        // Enemies wait until the player moves.
        playerProvider.Unit!.State.Attributes.TryApply(UnitAttributesUtility.JustSpawned);
        _isRepositionNeed = true;
    }

    protected override Task AfterRestart() => fadePopupService.HideAsync();

    private void LoginComplete()
    {
        signalBus.Unsubscribe<LoginCompleteSignal>(LoginComplete);
        signalBus.Subscribe<SceneLoadedSignal>(SceneLoaded);
        TechFunnelLogger.WriteEventOnes("StartMission.Begin");
        windowProvider.GetPopup<LoadingPopupViewModel>(true).UpdateProgress.Execute(1, 0, 0);
        SpawnPlayer();
        TechFunnelLogger.WriteEvent("StartMission.End");
        triggerableActionsQueueController.TriggerAsyncAndForget(TriggerableActionTriggerType.GameLoaded);
        TechFunnelLogger.WriteEvent("GameLoaded");
        Analytics.GameLoaded();
    }

    private void SceneLoaded(SceneLoadedSignal signal)
    {
        if (!signal.IsAdditive)
            ComeIntoNewScene().Forget();
    }

    private async Task ComeIntoNewScene()
    {
        await StopAndClear(MissionClearReason.Restart);
        SpawnPlayer();
        await fadePopupService.HideAsync(1);
    }

    private void SpawnPlayer()
    {
        playerFactory.SpawnPlayer(squadService.SelectedMember);
        IsReady = _isRepositionNeed = true;
        SpawnNextMission();
    }

    /// True when the time of day has to change for the mission: that happens while the screen is dark.
    private bool IsAtAnotherHour() =>
        time.TimeModeSystem is ContinuousTimeModeSystem clock
        && mainQuestService.Time is { } mission
        && MathF.Abs((mission.Hour ?? clock.FirstHour(mission.FreezeTo)) - clock.CurrentHour) > SameHour;

    /// Moves the player to the right place, once after each spawn or restart.
    private async Task PlacePlayer()
    {
        if (!_isRepositionNeed)
            return;
        _isRepositionNeed = false;
        await (
            FindReturn() is { } place
                ? playerRepositioningService.MoveToPositionAsync(place, true)
                : playerRepositioningService.MoveToSpawnPointAsync()
        );
        navigator.Show<BattleScreenViewModel>();
    }

    /// The place where a defeated player continues: near the lost fight. After a fight that is no part of the story Otti consoles. A player
    /// who left the story's path before the end of the last session starts at the place of that time.
    private PositionConfig? FindReturn()
    {
        var mission = mainQuestService.ReturnPoint;
        // Nobody has gone away from a mission below deck, whatever an old save says: no way leads back down.
        if (mission is { Position.Y: > PlaceOfRest.BelowDeck } && placeOfRest.BeginningAstray is { } beginning)
            return beginning;
        var fellAt = _fellAt;
        _fellAt = null;
        if (fellAt is not { } there || mission is not null && Vector3.Distance(mission.Position, there) < SameFight)
            return mission;
        signalBus.Fire(new WalkieTalkieMessageSignal(Otti, Consolation, ConsolationTime));
        return refuges.Find(there);
    }
}
