/*
 * Turns two game events into analytics calls: the notification count for the weekly reward,
 * through an R3 subscription, and a change of battle pass level, through a signal. Both handlers
 * listen from Initialize until Dispose.
 */
using Korrin.Session;
using R3;

namespace Korrin;

/// Reports each time that a daily gift becomes available.
public sealed class DailyRewardsAnalyticsHandler(
    IVisualNotificationsService visualNotificationsService,
    IDailyRewardSequenceProvider dailyRewardSequenceProvider
) : INeedInitialize, IDisposable
{
    private IDisposable? _listener;

    public void Initialize() =>
        _listener = visualNotificationsService.GetAmount(VisualNotificationsList.WeeklyDailyRewardAvailable).Subscribe(Report);

    public void Dispose() => _listener?.Dispose();

    private void Report(int amount)
    {
        // An amount of 0 sends nothing. The reported day is the one after the last collected day:
        // 3 gives 4.
        if (amount > 0)
            Analytics.DailyRewardAvailableEvent(dailyRewardSequenceProvider.Get(DailyRewardSequenceId.Weekly).LastCollectedDay + 1);
    }
}

/// Reports each page of the logbook that is reached.
public sealed class BattlePassAnalyticsHandler(ISignalObservable signalObservable) : INeedInitialize, IDisposable
{
    public void Initialize() => signalObservable.Subscribe<BattlePassLevelChangedSignal>(Report);

    public void Dispose() => signalObservable.Unsubscribe<BattlePassLevelChangedSignal>(Report);

    private static void Report(BattlePassLevelChangedSignal signal) => Analytics.ProgressionLevelAchieved(signal.NewLevel);
}
