namespace Korrin.Units.CoreUnit;

/// Carries signals between the parts of one unit, and to all who care for it.
public interface IUnitEventBus : IUnitEventBusObservable, IUnitEventBusExecutor;
