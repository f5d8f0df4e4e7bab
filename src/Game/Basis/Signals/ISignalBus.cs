namespace Korrin.Infrastructure;

/// Tells and lets hear.
public interface ISignalBus : ISignalObserver, ISignalObservable;
