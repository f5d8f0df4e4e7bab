namespace Korrin.Infrastructure;

/// Fires signals and lets others subscribe to them.
public interface ISignalBus : ISignalObserver, ISignalObservable;
