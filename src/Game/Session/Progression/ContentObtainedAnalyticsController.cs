/*
 * Sends an analytics event with the content's text for each ContentObtainedSignal, from Initialize
 * until Dispose.
 */
namespace Korrin.Session;

public sealed class ContentObtainedAnalyticsController(ISignalObservable signalObservable, IAnalyticsEventService analytics) : INeedInitialize, IDisposable
{
    public void Initialize() => signalObservable.Subscribe<ContentObtainedSignal>(Report);
    /// <summary>
    /// Takes off what Initialize put on: both delegates name the same method of the same instance,
    /// so they compare as equal.
    /// </summary>
    public void Dispose() => signalObservable.Unsubscribe<ContentObtainedSignal>(Report);

    private void Report(ContentObtainedSignal signal) => analytics.SendEvent("ContentObtained", new Dictionary<string, object?> { ["Content"] = signal.Content.ToString() });
}
