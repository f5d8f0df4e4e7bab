namespace Korrin.Units.CoreUnit;

/// The signal bus of one unit. Signals that are not declared for units go to the game's bus.
public sealed class UnitEventBus(SignalBus eventBus) : IUnitEventBus
{
    /// The signals that stay with the unit.
    public static readonly IReadOnlyList<Type> Signals =
    [
        typeof(TakeDamageSignal),
        typeof(UnitLandedSignal),
        typeof(StartCounterReactionSignal),
        typeof(ActiveSkillLaunchedSignal),
        typeof(PassiveSkillLaunchResponseSignal),
        typeof(HighlightLaunchResponseSignal),
        typeof(SkillStartSignal),
        typeof(UnitDeathSignal),
        typeof(SubtractHealthSignal),
        typeof(WebZipStartedSignal),
        typeof(CinematicSetStateSignal),
        typeof(MovementStateStartedSignal),
    ];

    /// Creates the bus of one unit on top of the game's bus.
    public static UnitEventBus Create(SignalBus? gameBus)
    {
        var bus = new SignalBus(gameBus);
        foreach (var signal in Signals)
            bus.Declare(signal);
        return new(bus);
    }

    public void Subscribe<TSignal>(Action callback) => eventBus.Subscribe<TSignal>(callback);

    public void Subscribe<TSignal>(Action<TSignal> callback) => eventBus.Subscribe(callback);

    public void Unsubscribe<TSignal>(Action callback) => eventBus.Unsubscribe<TSignal>(callback);

    public void Unsubscribe<TSignal>(Action<TSignal> callback) => eventBus.Unsubscribe(callback);

    public void Fire<TSignal>(TSignal signal) => eventBus.Fire(signal);
}
