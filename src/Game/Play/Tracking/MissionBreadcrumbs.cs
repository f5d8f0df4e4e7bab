namespace Korrin.Session;

/// Writes into the crash reports how missions ended, because much goes wrong in what comes after.
public sealed class MissionBreadcrumbs(ISignalObservable signals) : INeedInitialize, IDisposable
{
    public void Initialize() => signals.Subscribe<StopMissionAnalyticsSignal>(Note);

    public void Dispose() => signals.Unsubscribe<StopMissionAnalyticsSignal>(Note);

    private static void Note(StopMissionAnalyticsSignal signal) =>
        CrashReportUtility.LeaveBreadcrumb($"Mission ended: {signal.MissionState} {signal.Reason}", type: BreadcrumbType.State);
}
