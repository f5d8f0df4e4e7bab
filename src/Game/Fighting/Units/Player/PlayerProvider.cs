/*
 * Gives the rest of the game one lasting access point to a hero that can be replaced. Subscribers
 * register on the provider's own bus, and relays pass the signals of the current unit on to it.
 * SpawnPlayer moves the relays and the health and battle listeners from the old unit to the new
 * one, and then announces the hero. Initialize must run before hero changes are noticed.
 */
using R3;

namespace Korrin.Units;

/// Repeats the signals of the player's unit on a bus of its own, so that listeners stay subscribed when the hero changes.
public sealed class PlayerProvider : IPlayerProvider, IPlayerInBattleStatusProvider, IInitialize, IDisposable
{
    private readonly IUnitFactory _unitFactory;
    private readonly UnitEventBus _events;
    private readonly Relay[] _relays;
    private readonly ReactiveProperty<int> _health = new();
    private readonly ReactiveProperty<bool> _isInBattle = new();
    private IDisposable? _healthListener;
    private IDisposable? _inBattleListener;

    public PlayerProvider(IUnitFactory unitFactory, SignalBus gameSignalBus)
    {
        _unitFactory = unitFactory;
        _events = UnitEventBus.Create(gameSignalBus);
        Unit = unitFactory.Player;
        // Only the signal types listed here are passed on from the unit's bus, so a further type
        // needs its own entry.
        _relays =
        [
            RelayOf<TakeDamageSignal>(),
            RelayOf<StartCounterReactionSignal>(),
            RelayOf<ActiveSkillLaunchedSignal>(),
            RelayOf<PassiveSkillLaunchResponseSignal>(),
            RelayOf<HighlightLaunchResponseSignal>(),
            RelayOf<SkillStartSignal>(),
            RelayOf<UnitDeathSignal>(),
            RelayOf<SubtractHealthSignal>(),
            RelayOf<WebZipStartedSignal>(),
            RelayOf<CinematicSetStateSignal>(),
            RelayOf<MovementStateStartedSignal>(),
            RelayOf<UnitLandedSignal>(),
        ];
    }

    public event Action<IUnit>? OnSpawnPlayer;

    public IUnit? Unit { get; private set; }
    public bool IsUnitExist => Unit is { IsExist: true };
    public ReadOnlyReactiveProperty<int> Health => _health;
    public ReadOnlyReactiveProperty<bool> IsInBattle => _isInBattle;

    public void Initialize() => _unitFactory.OnSpawnPlayer += SpawnPlayer;

    public void Dispose() => _unitFactory.OnSpawnPlayer -= SpawnPlayer;

    public async Task<IUnit> GetPlayerAsync(CancellationToken cancellationToken)
    {
        // Waits only while Unit is null; IsExist is not checked.
        await Wait.While(() => Unit is null).With(cancellationToken);
        return Unit!;
    }

    public void Subscribe<TSignal>(Action callback) => _events.Subscribe<TSignal>(callback);

    public void Subscribe<TSignal>(Action<TSignal> callback) => _events.Subscribe(callback);

    public void Unsubscribe<TSignal>(Action callback) => _events.Unsubscribe<TSignal>(callback);

    public void Unsubscribe<TSignal>(Action<TSignal> callback) => _events.Unsubscribe(callback);

    private void SpawnPlayer(IUnit unit)
    {
        // The old listeners end first, because otherwise two units would write to the same health
        // and battle properties.
        _healthListener?.Dispose();
        _inBattleListener?.Dispose();
        // Without this step, signals of the former hero would still reach the subscribers.
        if (Unit is { } old)
            foreach (var relay in _relays)
                relay.Leave(old.Events);

        // Unit, both listeners and the relays are switched before OnSpawnPlayer is raised, so its
        // handlers already read the new hero's values.
        Unit = unit;
        _healthListener = unit.State.Health.Subscribe(value => _health.Value = value);
        _inBattleListener = unit.State.InBattle.Subscribe(value => _isInBattle.Value = value);
        foreach (var relay in _relays)
            relay.Follow(unit.Events);
        // Exceptions in subscribers are caught here, because the hero must exist in any case.
        OnSpawnPlayer.Tell(unit, this);
    }

    private Relay RelayOf<TSignal>()
    {
        // One delegate serves both directions, so Leave removes exactly what Follow added.
        Action<TSignal> tell = _events.Fire;
        return new(events => events.Subscribe(tell), events => events.Unsubscribe(tell));
    }

    private sealed record Relay(Action<IUnitEventBus> Follow, Action<IUnitEventBus> Leave);
}
