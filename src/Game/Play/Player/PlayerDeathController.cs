namespace Korrin.Session;

/// There is no way back into the same moment: once the hero has been seen to fall, it says so.
public sealed class PlayerDeathController(IPlayerProvider playerProvider, ISignalObserver signalObserver) : IInitialize, IDisposable
{
    /// In seconds.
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
