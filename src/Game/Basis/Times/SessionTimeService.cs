/*
 * Measures real seconds from the login and takes off the summed length of finished pauses. Each
 * return from a pause adds to that sum, and the login signal sets the starting point. Initialize
 * connects both sources and Dispose disconnects them.
 */
namespace Korrin.Infrastructure;

/// Real seconds since the login, without the time in which the window was in the background.
public sealed class SessionTimeService(IApplicationPauseService applicationPauseService, ISignalObservable signalObservable)
    : IInitialize,
        IDisposable
{
    private double _pauseDuration;
    private double _pauseStartTime;
    private double? _loadingScreenTime;

    /// <summary>
    /// Stays 0 until the login; after it, fractions are cut off, so 12.9 s read as 12.
    /// </summary>
    public int UnscaledSessionPlaytime => _loadingScreenTime is { } loaded ? (int)(Clock.RealNow - _pauseDuration - loaded) : 0;

    public void Initialize()
    {
        applicationPauseService.ApplicationPausedChanged += OnPauseChanged;
        signalObservable.Subscribe<LoginCompleteSignal>(OnLoginComplete);
    }

    public void Dispose()
    {
        applicationPauseService.ApplicationPausedChanged -= OnPauseChanged;
        signalObservable.Unsubscribe<LoginCompleteSignal>(OnLoginComplete);
    }

    private void OnPauseChanged(bool isPaused)
    {
        if (isPaused)
        {
            _pauseStartTime = Clock.RealNow;
            return;
        }
        // A pause from second 100 to second 130 adds 30.
        _pauseDuration += Clock.RealNow - _pauseStartTime;
        _pauseStartTime = 0;
    }

    private void OnLoginComplete()
    {
        // Only the first login counts: a later one must not move the starting point.
        signalObservable.Unsubscribe<LoginCompleteSignal>(OnLoginComplete);
        _loadingScreenTime = Clock.RealNow - _pauseStartTime;
    }
}
