/*
 * Begins with the login and then looks at the connection every three real seconds. If it stays
 * away for the configured interval, Hold pauses the game and shows a popup until the network is
 * back. Dispose cancels the token, which ends whichever wait is running.
 */
namespace Korrin.Session;

/// Pauses the game while there is no network, if the game needs one. With an interval of 0 it needs none.
public sealed class ConnectionWatch(
    IInternetConnectionService internetConnectionService,
    IGameSettingsConfiguration settings,
    IPauseService pauseService,
    IWindowProvider windowProvider,
    ISignalObservable signalObservable
) : INeedInitialize, IDisposable
{
    private const float Pace = 3;

    private readonly CancellationTokenSource _end = new();

    public void Initialize() => signalObservable.Subscribe<LoginCompleteSignal>(Begin);

    public void Dispose()
    {
        signalObservable.Unsubscribe<LoginCompleteSignal>(Begin);
        _end.Cancel();
    }

    private void Begin()
    {
        if (settings.OffInternetInterval > 0)
            Watch().Forget();
    }

    private async Task Watch()
    {
        while (await Wait.RealSeconds(Pace).Unless(_end.Token))
        {
            // Counted anew in each round, so several short interruptions don't add up.
            var offline = 0f;
            while (internetConnectionService.IsNoInternet && offline < settings.OffInternetInterval)
            {
                if (!await Wait.Frame.Unless(_end.Token))
                    return;
                offline += Clock.RealDelta;
            }
            // The inner loop also ends when the connection returns, so it is asked again. False
            // from Hold means that the wait was cancelled, and the watch ends.
            if (internetConnectionService.IsNoInternet && !await Hold())
                return;
        }
    }

    private async Task<bool> Hold()
    {
        var popup = windowProvider.GetPopup<OnInternetConnectionPopupViewModel>(true);
        pauseService.RequestPause(GetType());
        popup.Show.Execute(null);
        Analytics.NetworkConnectionErrorPopupShown();
        var isBack = await Wait.While(() => internetConnectionService.IsNoInternet).Unless(_end.Token);
        // Reached after a cancelled wait too, so the pause doesn't outlive this watch. The key
        // must equal that of the request.
        pauseService.ReleasePauseRequest(GetType());
        popup.Hide.Execute(null);
        return isBack;
    }
}
