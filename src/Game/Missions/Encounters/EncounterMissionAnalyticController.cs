/*
 * Turns the status reports of encounters into analytics events and measures performance along the
 * way. Tracking starts when an encounter becomes active, and the statuses marked as over stop it
 * and add its results to their event. Initialize subscribes the handler and Dispose removes it.
 */
namespace Korrin.Missions;

/// Reports the progress of encounters.
public sealed class EncounterMissionAnalyticController(
    ISignalObservable signals,
    IEncounterProgressService progress,
    IPerformanceTrackingMonitor performance
) : IInitialize, IDisposable
{
    public void Initialize() => signals.Subscribe<EncounterAnalyticSignal>(SendAnalytic);

    public void Dispose() => signals.Unsubscribe<EncounterAnalyticSignal>(SendAnalytic);

    private void SendAnalytic(EncounterAnalyticSignal signal)
    {
        // This status has no event, and without the return the switch below would throw.
        if (signal.Status == EncounterAnalyticStatus.Initialize)
            return;
        // The failures share one event name and differ in the reason: FailByDeath gives
        // EncounterFailed with "Death". A status without an arm throws, so a new one must be added
        // here.
        var (eventName, reason, isOver) = signal.Status switch
        {
            EncounterAnalyticStatus.ActiveByTimer => (AnalyticEvent.EncounterActivated, null, false),
            EncounterAnalyticStatus.Accept => (AnalyticEvent.EncounterAccepted, null, false),
            EncounterAnalyticStatus.SkipByDistance => (AnalyticEvent.EncounterSkipped, "Distance", false),
            EncounterAnalyticStatus.FailByDistance => (AnalyticEvent.EncounterFailed, "Distance", true),
            EncounterAnalyticStatus.FailByDeath => (AnalyticEvent.EncounterFailed, "Death", true),
            EncounterAnalyticStatus.FailByCampaignMissionConflict => (AnalyticEvent.EncounterFailed, "CampaignMissionConflict", true),
            EncounterAnalyticStatus.FailByRestart => (AnalyticEvent.EncounterFailed, "Restart", true),
            EncounterAnalyticStatus.FailByMission => (AnalyticEvent.EncounterFailed, "Mission", true),
            EncounterAnalyticStatus.Complete => (AnalyticEvent.EncounterCompleted, (string?)null, true),
            var status => throw new ArgumentOutOfRangeException(nameof(status), status, "There is no event for it."),
        };
        var data = new Dictionary<string, object?>
        {
            ["MissionName"] = signal.MissionId,
            ["ActivationId"] = progress.CurrentEncounterActivationId,
            ["Duration"] = signal.DurationMs,
        };
        if (signal.Status == EncounterAnalyticStatus.ActiveByTimer)
        {
            data["Action"] = "Timer";
            performance.StartTracking(PerformanceTrackingMonitor.EncounterMissionTracker, 30, 26);
        }
        // The key is left out, not sent as null, when the status has no reason.
        if (reason is not null)
            data["Reason"] = reason;
        // Comes before the sending, so that the results of the tracking can go into the same data.
        if (isOver)
            Analytics.AddPerformanceTrackingData(performance.StopTracking(PerformanceTrackingMonitor.EncounterMissionTracker), data);
        Analytics.SendAttributionEvent(eventName, data);
    }
}
