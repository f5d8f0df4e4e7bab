/*
 * Sends a numbered tracking event when a mission starts and again after each interval, until a
 * stop or restart signal arrives. Initialize subscribes to the signals and raises the activation
 * number; Start cancels the earlier loop and begins a new one, which reports through Send. The
 * activation number is kept in the game state, and each change to it is saved at once.
 */
using Korrin.Session;

namespace Korrin.GameServices.InGameEventTracking;

/// Counts how often the player has returned to the game, and reports at regular intervals how long a mission takes. It runs only when the
/// settings enable it.
public sealed class GameEventTrackSystem(
    IGameSettingsConfiguration settings,
    ISignalObservable signalObservable,
    IGameStateStorage gameStateStorage
) : INeedInitialize, IDisposable
{
    private CancellationTokenSource _run = new();
    private int _counter;
    /// <summary>
    /// Set once a run begins with a number above 1, so that the next Start goes back to 1. A stored
    /// 1 becomes 2 in Initialize, the first mission reports 1, and the next one reports 0. Restart
    /// clears it, so that its raised number is kept.
    /// </summary>
    private bool _needResetActivationNumber;

    private int ActivationNumber
    {
        get => gameStateStorage.Get().InGameTrackingActivationNumber;
        set
        {
            gameStateStorage.Get().InGameTrackingActivationNumber = value;
            gameStateStorage.Save();
        }
    }

    public void Initialize()
    {
        if (!settings.InGameTrackingEventEnabled)
            return;
        signalObservable.Subscribe<StartMissionAnalyticsSignal>(Start);
        signalObservable.Subscribe<MissionRestartSignal>(Restart);
        signalObservable.Subscribe<StopInGameTrackingSignal>(Stop);
        ActivationNumber++;
    }

    public void Dispose()
    {
        Stop();
        signalObservable.Unsubscribe<StartMissionAnalyticsSignal>(Start);
        signalObservable.Unsubscribe<MissionRestartSignal>(Restart);
        signalObservable.Unsubscribe<StopInGameTrackingSignal>(Stop);
    }

    private void Start()
    {
        if (_needResetActivationNumber)
            ActivationNumber = 1;
        Stop();
        // A cancelled source can't be used again, so each run gets its own, while the old loop
        // keeps its cancelled token.
        _run = new();
        _counter = 0;
        Send();
        Run(_run.Token).Forget();
    }

    private async Task Run(CancellationToken end)
    {
        _needResetActivationNumber |= ActivationNumber > 1;
        while (await Wait.Seconds((float)settings.InGameTrackingEventSendInterval.TotalSeconds).Unless(end))
            Send();
    }

    private void Send() => Analytics.SendInGameTrackingEvent(_counter++, ActivationNumber - 1);

    private void Stop() => _run.Cancel();

    private void Restart()
    {
        Stop();
        _needResetActivationNumber = false;
        ActivationNumber++;
    }
}
