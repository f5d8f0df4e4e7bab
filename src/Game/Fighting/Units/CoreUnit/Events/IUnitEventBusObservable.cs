namespace Korrin.Units.CoreUnit;

/// Subscribes to the signals of one unit.
public interface IUnitEventBusObservable
{
    void Subscribe<TSignal>(Action callback);
    void Subscribe<TSignal>(Action<TSignal> callback);
    void Unsubscribe<TSignal>(Action callback);
    void Unsubscribe<TSignal>(Action<TSignal> callback);
}
