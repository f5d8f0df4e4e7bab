namespace Korrin.Missions;

/// A side mission was completed.
public sealed record SideMissionCompleteSignal : IActivityCompletedSignal, IRestoreHealthSignal;

/// Leads through jobs and favours, beside the story and free of it.
public sealed class SideQuestsController(
    ISideQuestService sideQuestService,
    ISignalBus signalBus,
    IActivityAvailabilityResolver activityAvailabilityResolver,
    IUiNotificationService notifications,
    ITriggerableActionsQueueController moments,
    IViewNavigationTrackingService views
) : QuestLoop(sideQuestService, notifications), INeedInitialize
{
    /// Seconds between coming into the city and bad news.
    private const float Breath = 2;

    /// Seconds for which it is told that a job is off: whoever has just come, or runs against the clock, looks at the city first.
    private const float Notice = 8;

    private IDisposable? _availabilityListener;

    /// A job or favour was lost while the player could not be told.
    private bool _isLossUntold;

    public void Initialize()
    {
        _isLossUntold = sideQuestService.TryCancelCurrentChain();
        signalBus.Subscribe<RevivePlayerFailSignal>(PlayerIsDown);
        signalBus.Subscribe<MissionRestartSignal>(RestartMission);
        IsReady = true;
        _availabilityListener = activityAvailabilityResolver.SubscribeOnAvailabilityChanged(
            GameplayActivityType.SideQuests,
            OnMissionAvailabilityChanged
        );
    }

    public override void Dispose()
    {
        signalBus.Unsubscribe<RevivePlayerFailSignal>(PlayerIsDown);
        signalBus.Unsubscribe<MissionRestartSignal>(RestartMission);
        _availabilityListener?.Dispose();
        base.Dispose();
    }

    protected override void PassBegins()
    {
        if (!_isLossUntold)
            return;
        _isLossUntold = false;
        TellLoss().Forget();
    }

    private async Task TellLoss()
    {
        await Wait.Until(() => views.IsCurrentViewBattleScreen);
        await Wait.Seconds(Breath);
        Notifications.TellFailure("GivenUp", Notice);
    }

    protected override async Task PlayNextMission(CancellationToken token)
    {
        if (!sideQuestService.HasAcceptedMission())
            await sideQuestService.WaitForAcceptMissionAsync(token);
        await sideQuestService.PrepareAsync(token);
        var response = await sideQuestService.StartAsync(token);
        signalBus.Fire(new SideQuestResponseSignal(response));
        token.ThrowIfCancellationRequested();
        if (response.IsSuccess)
            signalBus.Fire(new SideMissionCompleteSignal());
        else if (sideQuestService.HasAcceptedMission())
            Notifications.TellFailure(response.FailReason);
        else
            TellEnd(response.FailReason);
        // The clearing is not waited for: the next mission may be taken meanwhile.
        sideQuestService
            .ClearAndDestroyAsync(false, response.IsSuccess ? MissionClearReason.Complete : MissionClearReason.Fail, default)
            .Forget();
        SpawnNextMission();
        if (response.IsSuccess)
            moments.TriggerAsyncAndForget(TriggerableActionTriggerType.SideQuestComplete);
    }

    /// The job does not begin again by itself: whoever wants it asks for it again.
    private void TellEnd(FailMissionStageReason reason) =>
        Notifications.TellFailure(
            reason switch
            {
                FailMissionStageReason.TimeLeft => "JobTimeLeft",
                FailMissionStageReason.UnitLost or FailMissionStageReason.RivalWon => $"{reason}",
                _ => "GivenUp",
            },
            Notice
        );

    protected override Task BeforeRestart() => StopAndClear(MissionClearReason.Restart);

    public void PutOff()
    {
        sideQuestService.PutOffAcceptedMission();
        RestartMission();
    }

    private void PlayerIsDown()
    {
        _isLossUntold |= sideQuestService.HasAcceptedMission();
        sideQuestService.FailAcceptedMissionByPlayerDeath();
        RestartMission();
    }
}
