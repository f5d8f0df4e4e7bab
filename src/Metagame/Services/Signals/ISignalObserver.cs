namespace Korrin.Common.Metagame.Services;

/// Tells the game of changes.
public interface ISignalObserver
{
    void Fire<TSignal>(TSignal signal);
    void Fire(object signal);
}
