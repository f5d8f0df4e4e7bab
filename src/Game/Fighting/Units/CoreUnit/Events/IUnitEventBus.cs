namespace Korrin.Units.CoreUnit;

/// Passes signals between the parts of one unit, and to other subscribers.
public interface IUnitEventBus : IUnitEventBusObservable, IUnitEventBusExecutor;
