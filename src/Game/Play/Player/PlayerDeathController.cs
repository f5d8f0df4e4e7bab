namespace Korrin.Session;

/// Nobody has helped the fallen hero up: whatever they were busy with begins again.
public readonly record struct RevivePlayerFailSignal;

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
