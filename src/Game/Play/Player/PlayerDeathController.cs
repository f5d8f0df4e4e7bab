namespace Korrin.Session;

/// There is no way back into the same moment, so it says so at once.
public sealed class PlayerDeathController(IPlayerProvider playerProvider, ISignalObserver signalObserver) : IInitialize, IDisposable
{
    public void Initialize() => playerProvider.Subscribe<UnitDeathSignal>(TellFailure);
    public void Dispose() => playerProvider.Unsubscribe<UnitDeathSignal>(TellFailure);

    private void TellFailure()
    {
        Analytics.PlayerDead();
        signalObserver.Fire(new RevivePlayerFailSignal());
    }
}
