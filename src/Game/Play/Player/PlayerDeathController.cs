namespace Korrin.Session;

/// Announces that the hero's death is final, after the fall has been shown: from then on the same moment cannot be continued.
public sealed class PlayerDeathController(IPlayerProvider playerProvider, ISignalObserver signalObserver) : IInitialize, IDisposable
{
    /// Real seconds of the hero's fall.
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
        _fall.Start(
            CoroutineExtention.WaitForRealTimeAndStart(
                Fall,
                () =>
                {
                    // The hero may have been revived, or replaced by another one who stands.
                    if (playerProvider.Unit is not { IsExist: true, State.IsDead: false })
                        signalObserver.Fire(new RevivePlayerFailSignal());
                }
            )
        );
    }
}
