namespace Korrin.Session;

public sealed class ContentObtainedAnalyticsController(ISignalObservable signalObservable) : INeedInitialize, IDisposable
{
    public void Initialize() => signalObservable.Subscribe<ContentObtainedSignal>(Report);

    public void Dispose() => signalObservable.Unsubscribe<ContentObtainedSignal>(Report);

    private void Report(ContentObtainedSignal signal) => Analytics.ContentObtained(signal.Content);
}
