namespace Korrin.Units.CoreUnit;

/// Between the parts of one unit, and for all who care for it.
public interface IUnitEventBus : IUnitEventBusObservable, IUnitEventBusExecutor;
