namespace Korrin.Units.CoreUnit;

/// Fires the signals of one unit.
public interface IUnitEventBusExecutor
{
    void Fire<TSignal>(TSignal signal);
}
