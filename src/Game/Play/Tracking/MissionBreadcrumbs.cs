namespace Korrin.Session;

/// Adds the outcome of missions to crash reports, because many errors happen right after a mission.
public sealed class MissionBreadcrumbs(ISignalObservable signals) : INeedInitialize, IDisposable
{
    public void Initialize() => signals.Subscribe<StopMissionAnalyticsSignal>(Note);

    public void Dispose() => signals.Unsubscribe<StopMissionAnalyticsSignal>(Note);

    private static void Note(StopMissionAnalyticsSignal signal) =>
        CrashReportUtility.LeaveBreadcrumb($"Mission ended: {signal.MissionState} {signal.Reason}", type: BreadcrumbType.State);
}
