using System.Reflection;

namespace Korrin.Infrastructure;

/// Declares every signal of the game: all types and interfaces whose names end in "Signal". The signals of single units are left out, so
/// that subscribing to them on the game's bus is an error: a unit's `Events` has them, and `IPlayerProvider` those of the player.
public static class SignalsBindingUtility
{
    private const string Ending = "Signal";

    /// Signals that must have a listener: a missing one is logged as a warning.
    private static readonly HashSet<string> Awaited =
    [
        "SetAndStopTimeSignal",
        "SetTimeSignal",
        "ContinueTimeSignal",
        "TurnSkySignal",
        "HeroSenseActivatedSignal",
        "TutorialForceUpdateSignal",
        "ActivateEnemyGroupIndicatorsSignal",
        "DeactivateEnemyIndicatorsSignal",
    ];

    private static readonly Lazy<Type[]> Signals = new(() =>
        [.. new[] { typeof(ISignalObserver).Assembly, typeof(SignalsBindingUtility).Assembly }.SelectMany(SignalsOf)]
    );

    /// Binds one bus for the whole game, under all its interfaces.
    public static void BindSignals(Container container)
    {
        var bus = new SignalBus();
        DeclareSignals(bus);
        container.Bind(bus);
        container.Bind<GameSignalBus>();
    }

    public static void DeclareSignals(SignalBus bus)
    {
        foreach (var signal in Signals.Value)
            bus.Declare(signal, Awaited.Contains(signal.Name));
    }

    private static IEnumerable<Type> SignalsOf(Assembly assembly) =>
        assembly
            .GetTypes()
            .Where(type => type is { IsGenericTypeDefinition: false } && type.Name.EndsWith(Ending, StringComparison.Ordinal))
            .Except(UnitEventBus.Signals);
}
