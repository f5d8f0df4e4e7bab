namespace Korrin.Units;

/// Takes summons away with their scene or the try at a mission.
public sealed class SummonsController(ISignalObservable signals, ISummonsManager summons) : IInitialize, IDisposable
{
    public void Initialize()
    {
        signals.Subscribe<MissionRestartSignal>(summons.DestroyAll);
        signals.Subscribe<BeginLoadSceneSignal>(summons.DestroyAll);
        signals.Subscribe<RevivePlayerFailSignal>(summons.DestroyAll);
    }

    public void Dispose()
    {
        signals.Unsubscribe<MissionRestartSignal>(summons.DestroyAll);
        signals.Unsubscribe<BeginLoadSceneSignal>(summons.DestroyAll);
        signals.Unsubscribe<RevivePlayerFailSignal>(summons.DestroyAll);
    }
}
