/*
 * Wraps the SignalBus that does the delivery and adds listening by interface. The generic Fire
 * calls the bus for the signal's type and then once for each declared interface, while the
 * overload for object stops after the first step. Metrics take the same road, wrapped in a
 * GameMetricSignal.
 */
using System.Collections.Concurrent;

namespace Korrin.Infrastructure;

/// Carries signals through the whole game: first to listeners for the signal's own type, then to listeners for its interfaces.
public sealed class GameSignalBus : ISignalBus, IGameMetricWriter, IGameMetricObservable
{
    private readonly SignalBus _signalBus;
    /// <summary>
    /// Filled at the first generic Fire of a type and not refreshed, so an interface must be
    /// declared on the bus before that.
    /// </summary>
    private readonly ConcurrentDictionary<Type, Type[]> _interfaces = [];

    public GameSignalBus(SignalBus signalBus)
    {
        AssertUtils.NotNull(signalBus, nameof(signalBus));
        _signalBus = signalBus;
    }

    public void Fire<TSignal>(TSignal signal)
    {
        _signalBus.Fire(signal);
        // Looks up the compile-time type TSignal, not the runtime type of the signal.
        foreach (var type in _interfaces.GetOrAdd(typeof(TSignal), DeclaredInterfaces))
            _signalBus.FireAs(type, signal!);
    }

    /// Calls only the listeners for exactly the signal's own type.
    public void Fire(object signal)
    {
        AssertUtils.NotNull(signal, nameof(signal));
        _signalBus.FireAs(signal.GetType(), signal);
    }

    public void Subscribe<TSignal>(Action callback) => _signalBus.Subscribe<TSignal>(callback);

    public void Subscribe<TSignal>(Action<TSignal> callback) => _signalBus.Subscribe(callback);

    public void Unsubscribe<TSignal>(Action callback) => _signalBus.Unsubscribe<TSignal>(callback);

    public void Unsubscribe<TSignal>(Action<TSignal> callback) => _signalBus.Unsubscribe(callback);

    public void WriteMetric(IGameMetric gameMetric) => Fire(new GameMetricSignal(gameMetric));

    public void Subscribe(Action<GameMetricSignal> callback) => Subscribe<GameMetricSignal>(callback);

    public void Unsubscribe(Action<GameMetricSignal> callback) => Unsubscribe<GameMetricSignal>(callback);

    private Type[] DeclaredInterfaces(Type signal) => [.. signal.GetInterfaces().Where(_signalBus.Declares)];
}
