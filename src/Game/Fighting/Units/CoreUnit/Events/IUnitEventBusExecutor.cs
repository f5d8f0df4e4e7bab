namespace Korrin.Units.CoreUnit;

/// Tells what happens to one unit.
public interface IUnitEventBusExecutor
{
    void Fire<TSignal>(TSignal signal);
}
