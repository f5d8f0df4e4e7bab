namespace Korrin.Missions;

/// A side mission was completed.
public sealed record SideMissionCompleteSignal : IActivityCompletedSignal;

/// Runs side missions, independently of the story.
public sealed class SideQuestsController(
    ISideQuestService sideQuestService,
    ISignalBus signalBus,
    IActivityAvailabilityResolver activityAvailabilityResolver,
    IUiNotificationService notifications,
    ITriggerableActionsQueueController moments,
    IViewNavigationTrackingService views,
    SideQuestChainsProgressService progress,
    IPlayerProvider players,
    IPlayerRepositioningService places,
    IFadePopupService fade
) : QuestLoop(sideQuestService, notifications), INeedInitialize
{
    /// Seconds between entering the city and the message about a lost side mission.
    private const float NewsDelaySeconds = 2;

    /// Seconds for which the end of a side mission is shown: a player who has just arrived, or who was in a hurry, looks at the city first.
    private const float Notice = 8;

    private IDisposable? _availabilityListener;

    /// Whether a side mission was lost at a time when the message could not be shown.
    private bool _isLossUntold;

    /// Ends the message about the last side mission: a player who has the next one need not read it.
    private CancellationTokenSource _lossNews = new();

    /// Where the player stood when the side mission began.
    private PositionConfig _beginning = new();

    /// The chain that the player wants to restart.
    private MissionChainId? _wantedAgain;

    public void Initialize()
    {
        sideQuestService.OnMissionCompleted += CountMission;
        _isLossUntold = sideQuestService.TryCancelCurrentChain();
        signalBus.Subscribe<RevivePlayerFailSignal>(PlayerIsDown);
        signalBus.Subscribe<MissionRestartSignal>(StoryRestarts);
        IsReady = true;
        _availabilityListener = activityAvailabilityResolver.SubscribeOnAvailabilityChanged(
            GameplayActivityType.SideQuests,
            OnMissionAvailabilityChanged
        );
    }

    public override void Dispose()
    {
        sideQuestService.OnMissionCompleted -= CountMission;
        signalBus.Unsubscribe<RevivePlayerFailSignal>(PlayerIsDown);
        signalBus.Unsubscribe<MissionRestartSignal>(StoryRestarts);
        _availabilityListener?.Dispose();
        base.Dispose();
    }

    protected override void PassBegins()
    {
        sideQuestService.CompleteEarned();
        if (!_isLossUntold)
            return;
        _isLossUntold = false;
        TellLoss().Forget();
    }

    private async Task TellLoss()
    {
        await Wait.Until(() => views.IsCurrentViewBattleScreen);
        await Wait.Seconds(NewsDelaySeconds);
        if (!sideQuestService.HasAcceptedMission()) // the player may already have accepted it again
            TellEnd(FailMissionStageReason.Left);
    }

    protected override async Task PlayNextMission(CancellationToken token)
    {
        if (!sideQuestService.HasAcceptedMission())
            await sideQuestService.WaitForAcceptMissionAsync(token);
        _lossNews.Cancel();
        if (players.Unit is { IsExist: true } hero)
            _beginning = new() { Position = hero.Body.Position, Rotation = Quaternion.Angles(0, hero.Body.Forward.Heading, 0) };
        await sideQuestService.PrepareAsync(token);
        var response = await sideQuestService.StartAsync(token);
        signalBus.Fire(new SideQuestResponseSignal(response));
        token.ThrowIfCancellationRequested();
        if (!response.IsSuccess && response.FailReason != FailMissionStageReason.Left)
            TellFailure(response.FailReason);
        // Does not wait for the clearing, so that the player can take the next mission meanwhile.
        sideQuestService
            .ClearAndDestroyAsync(false, response.IsSuccess ? MissionClearReason.Complete : MissionClearReason.Fail, default)
            .Forget();
        SpawnNextMission();
        if (response.IsSuccess)
            moments.TriggerAsyncAndForget(TriggerableActionTriggerType.SideQuestComplete);
    }

    /// A mission that is paid also counts, even if its run was cancelled during its last words or the player has quit.
    private void CountMission(string mission) => signalBus.Fire(new SideMissionCompleteSignal());

    private void TellFailure(FailMissionStageReason reason)
    {
        if (sideQuestService.HasAcceptedMission())
            Notifications.TellFailure(reason);
        else
            TellEnd(reason);
    }

    /// The side mission does not restart by itself: the player has to take it again.
    private void TellEnd(FailMissionStageReason reason)
    {
        _lossNews = new();
        Notifications.TellFailure(
            reason switch
            {
                FailMissionStageReason.TimeLeft or FailMissionStageReason.UnitLost => $"Job{reason}",
                _ => "GivenUp",
            },
            Notice,
            _lossNews.Token
        );
    }

    protected override Task BeforeRestart()
    {
        if (_wantedAgain is not { } chain)
            return StopAndClear(MissionClearReason.Restart);
        _wantedAgain = null;
        return fade.HideBehindAsync(0, () => BringBack(chain));
    }

    /// Takes the player back to the place where the side mission began, and restarts it. The story is not affected.
    public void BeginAgain()
    {
        _wantedAgain = progress.AcceptedChain;
        signalBus.Fire(new SideMissionRestartSignal());
        RestartMission();
    }

    public void PutOff()
    {
        sideQuestService.PutOffAcceptedMission();
        RestartMission();
    }

    private async Task BringBack(MissionChainId chain)
    {
        await StopAndClear(MissionClearReason.Restart);
        sideQuestService.TakeAgain(chain); // clearing the mission gives most jobs up
        if (players.IsUnitExist)
            await places.MoveToPositionAsync(_beginning, true);
    }

    private void PlayerIsDown()
    {
        RememberLoss();
        sideQuestService.FailAcceptedMissionByPlayerDeath();
        RestartMission();
    }

    /// A restart of the story takes the player away from the side mission.
    private void StoryRestarts()
    {
        RememberLoss();
        RestartMission();
    }

    private void RememberLoss() => _isLossUntold |= sideQuestService.HasAcceptedMission() && !sideQuestService.IsEarned;
}
