/*
 * Turns each CampAnalyticSignal into an analytics event between Initialize and Dispose. The status
 * chooses the event and, for a failure, a reason. The same signals bracket a performance
 * measurement: acceptance starts the tracker, and a failure or completion stops it and adds the
 * figures to that event's data.
 */
namespace Korrin.Missions;

/// Reports the progress of fights for camps.
public sealed class CampsMissionAnalyticController(ISignalObservable signalObservable, IPerformanceTrackingMonitor performance)
    : IInitialize,
        IDisposable
{
    public void Initialize() => signalObservable.Subscribe<CampAnalyticSignal>(TrySendAnalytic);

    public void Dispose() => signalObservable.Unsubscribe<CampAnalyticSignal>(TrySendAnalytic);

    private void TrySendAnalytic(CampAnalyticSignal signal)
    {
        if (signal.Status == CampStatus.Initialize)
            return;
        // Initialize has returned above, as it has no event. A status without an arm, such as
        // Active, throws, so a new status that is signalled needs its own arm here.
        var (eventName, reason) = signal.Status switch
        {
            CampStatus.Accept => (AnalyticEvent.CampAccepted, null),
            CampStatus.FailByDistance => (AnalyticEvent.CampFailed, "Distance"),
            CampStatus.FailByDeath => (AnalyticEvent.CampFailed, "PlayerDead"),
            CampStatus.FailByMissionRestart => (AnalyticEvent.CampFailed, "MissionRestart"),
            CampStatus.FailBySceneChange => (AnalyticEvent.CampFailed, "OnSceneChanged"),
            CampStatus.Complete => (AnalyticEvent.CampCompleted, (string?)null),
            var status => throw new ArgumentOutOfRangeException(nameof(status), status, "There is no event for it."),
        };
        var data = new Dictionary<string, object?>
        {
            ["CampSet"] = signal.CampSetId,
            ["PointName"] = signal.MissionInfo.MissionStartPoint,
            ["MissionName"] = signal.MissionInfo.Name,
            ["Duration"] = signal.DurationMs,
        };
        if (reason is not null)
            data["Reason"] = reason;
        // Has to come before the send, because stopping the tracker still adds to data.
        if (signal.Status == CampStatus.Accept)
            performance.StartTracking(PerformanceTrackingMonitor.CampMissionTracker, 30, 26);
        else
            Analytics.AddPerformanceTrackingData(performance.StopTracking(PerformanceTrackingMonitor.CampMissionTracker), data);
        Analytics.SendAttributionEvent(eventName, data);
    }
}
