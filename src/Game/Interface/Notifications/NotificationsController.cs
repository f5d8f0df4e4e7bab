namespace Korrin.UI;

/// Hides the present toast; the next one in the queue follows.
public sealed record HideNotificationsSignal;

/// Turns signals from other parts of the game into toasts.
public sealed class NotificationsController(
    ISignalObservable signals,
    INotificationsService notificationsService,
    IProgressionExperienceNotificationQueue experience,
    ICampaignLevelProvider campaignLevelProvider
) : INeedInitialize, IDisposable
{
    public void Initialize()
    {
        signals.Subscribe<ShowTextNotificationSignal>(Show);
        signals.Subscribe<ShowRewardNotificationSignal>(Show);
        signals.Subscribe<ShowProgressBarNotificationSignal>(Show);
        signals.Subscribe<ShowBattlePassExperienceNotificationSignal>(ShowExperience);
        signals.Subscribe<HideNotificationsSignal>(notificationsService.HideCurrentNotifications);
        signals.Subscribe<MissionRestartSignal>(notificationsService.HideCurrentNotifications);
    }

    public void Dispose()
    {
        signals.Unsubscribe<ShowTextNotificationSignal>(Show);
        signals.Unsubscribe<ShowRewardNotificationSignal>(Show);
        signals.Unsubscribe<ShowProgressBarNotificationSignal>(Show);
        signals.Unsubscribe<ShowBattlePassExperienceNotificationSignal>(ShowExperience);
        signals.Unsubscribe<HideNotificationsSignal>(notificationsService.HideCurrentNotifications);
        signals.Unsubscribe<MissionRestartSignal>(notificationsService.HideCurrentNotifications);
    }

    private void Show(ShowTextNotificationSignal signal) =>
        notificationsService.TryEnqueueNotification(new TextNotificationPayload(signal.NotificationViewInfo));

    private void Show(ShowRewardNotificationSignal signal) =>
        notificationsService.TryEnqueueNotification(new RewardNotificationPayload(signal.NotificationViewInfo, signal.RewardContent));

    /// The progress of a goal is shown only from the campaign level that the signal requires.
    private void Show(ShowProgressBarNotificationSignal signal)
    {
        if (campaignLevelProvider.CurrentLevel < signal.CampaignLevelRequired)
            return;
        notificationsService.TryEnqueueNotification(
            new ProgressBarNotificationPayload(
                signal.NotificationViewInfo,
                signal.PreviousValue,
                signal.CurrentValue,
                signal.MaxValue,
                signal.CampaignLevelRequired
            )
        );
    }

    /// Joins all experience that was gained since the last toast into one.
    private void ShowExperience()
    {
        var gains = new List<BattlePassProgressSnapshot>();
        while (experience.TryDequeueSnapshot(out var gain))
            gains.Add(
                gain as BattlePassProgressSnapshot
                    ?? throw new NotSupportedException($"The snapshot of type {gain.GetType().Name} is not supported.")
            );
        if (gains.Count > 0)
            notificationsService.TryEnqueueNotification(new BattlePassExperienceNotificationPayload(gains));
    }
}
