namespace Korrin.Missions;

/// Reports how scuffles go.
public sealed class EncounterMissionAnalyticController(ISignalObservable signals, IEncounterProgressService progress, IPerformanceTrackingMonitor performance) : IInitialize, IDisposable
{
    public void Initialize() => signals.Subscribe<EncounterAnalyticSignal>(SendAnalytic);
    public void Dispose() => signals.Unsubscribe<EncounterAnalyticSignal>(SendAnalytic);

    private void SendAnalytic(EncounterAnalyticSignal signal)
    {
        if (signal.Status == EncounterAnalyticStatus.Initialize) return;
        var (eventName, reason, isOver) = signal.Status switch
        {
            EncounterAnalyticStatus.ActiveByTimer => ("EncounterActivated", null, false),
            EncounterAnalyticStatus.Accept => ("EncounterAccepted", null, false),
            EncounterAnalyticStatus.SkipByDistance => ("EncounterSkipped", "Distance", false),
            EncounterAnalyticStatus.FailByDistance => ("EncounterFailed", "Distance", true),
            EncounterAnalyticStatus.FailByDeath => ("EncounterFailed", "Death", true),
            EncounterAnalyticStatus.FailByCampaignMissionConflict => ("EncounterFailed", "CampaignMissionConflict", true),
            EncounterAnalyticStatus.FailByRestart => ("EncounterFailed", "Restart", true),
            EncounterAnalyticStatus.Complete => ("EncounterCompleted", (string?)null, true),
            var status => throw new ArgumentOutOfRangeException(nameof(status), status, "There is no event for it."),
        };
        var data = new Dictionary<string, object?> { ["MissionName"] = signal.MissionId, ["ActivationId"] = progress.CurrentEncounterActivationId, ["Duration"] = signal.DurationMs };
        if (signal.Status == EncounterAnalyticStatus.ActiveByTimer)
        {
            data["Action"] = "Timer";
            performance.StartTracking(PerformanceTrackingMonitor.EncounterMissionTracker, 30, 26);
        }
        if (reason is not null) data["Reason"] = reason;
        if (isOver) Analytics.AddPerformanceTrackingData(performance.StopTracking(PerformanceTrackingMonitor.EncounterMissionTracker), data);
        Analytics.SendAttributionEvent(eventName, data);
    }
}
