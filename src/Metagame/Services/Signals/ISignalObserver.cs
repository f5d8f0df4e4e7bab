namespace Korrin.Common.Metagame.Services;

/// Fires signals. Parts that have no access to subscribing get this half of the bus.
public interface ISignalObserver
{
    void Fire<TSignal>(TSignal signal);
    void Fire(object signal);
}
