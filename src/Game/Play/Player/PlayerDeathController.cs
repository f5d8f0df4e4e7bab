namespace Korrin.Session;

/// Tells that the hero's death is final once they have been seen to fall: there is no way back into the same moment.
public sealed class PlayerDeathController(IPlayerProvider playerProvider, ISignalObserver signalObserver) : IInitialize, IDisposable
{
    /// Seconds in which the hero falls.
    private const float Fall = 1.4f;

    private readonly CoroutineContainer _fall = new();

    public void Initialize() => playerProvider.Subscribe<UnitDeathSignal>(PlayerDead);

    public void Dispose()
    {
        playerProvider.Unsubscribe<UnitDeathSignal>(PlayerDead);
        _fall.Stop();
    }

    private void PlayerDead()
    {
        Analytics.PlayerDead();
        var fallen = playerProvider.Unit;
        _fall.Start(
            CoroutineExtention.WaitForRealTimeAndStart(
                Fall,
                () =>
                {
                    var isUpAgain = fallen is { IsExist: true, State.IsDead: false };
                    if (!isUpAgain)
                        signalObserver.Fire(new RevivePlayerFailSignal());
                }
            )
        );
    }
}
