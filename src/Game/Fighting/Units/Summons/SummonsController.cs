/*
 * Ties the summon manager's DestroyAll to three signals between Initialize and Dispose.
 */
namespace Korrin.Units;

/// Removes summons when their scene is unloaded or the mission attempt ends.
public sealed class SummonsController(ISignalObservable signals, ISummonsManager summons) : IInitialize, IDisposable
{
    public void Initialize()
    {
        signals.Subscribe<MissionRestartSignal>(summons.DestroyAll);
        signals.Subscribe<LeaveSceneSignal>(summons.DestroyAll);
        signals.Subscribe<RevivePlayerFailSignal>(summons.DestroyAll);
    }

    public void Dispose()
    {
        // Mirrors Initialize: a signal that is added there needs its counterpart here, or the
        // subscription outlives this object.
        signals.Unsubscribe<MissionRestartSignal>(summons.DestroyAll);
        signals.Unsubscribe<LeaveSceneSignal>(summons.DestroyAll);
        signals.Unsubscribe<RevivePlayerFailSignal>(summons.DestroyAll);
    }
}
