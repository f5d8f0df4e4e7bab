/*
 * Polls an ads service and tells a callback whether an ad can be served. The constructor starts
 * the loop, which runs until Dispose cancels it.
 */
namespace Korrin.Ads;

/// Tells at once whether an advertisement is ready, and then whenever that changes.
public sealed class AdsReadinessWrapper<T> : IDisposable
{
    private const float Interval = 1;

    private readonly CancellationTokenSource _end = new();

    public AdsReadinessWrapper(IAdsService adsService, bool checkRewarded, T state, Action<T, bool> stateChangeCallback) =>
        Watch(() => adsService.CanServe(checkRewarded), isReady => stateChangeCallback(state, isReady)).Forget();

    public void Dispose() => _end.Cancel();

    private async Task Watch(Func<bool> ask, Action<bool> tell)
    {
        var told = ask();
        // This first call comes before the constructor returns, so the callback cannot count on
        // the caller holding the wrapper yet.
        tell(told);
        while (await Wait.RealSeconds(Interval).Unless(_end.Token))
        {
            if (ask() == told)
                continue;
            // With only two possible answers, a different one must be the opposite.
            told = !told;
            tell(told);
        }
    }
}
