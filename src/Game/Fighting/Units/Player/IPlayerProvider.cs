using R3;

namespace Korrin.Units;

/// The player's unit, whichever hero it is, and its events.
public interface IPlayerProvider : IUnitEventBusObservable, IUnitProvider
{
    /// Raised when a new hero is in the game. All members below already belong to the new hero.
    event Action<IUnit>? OnSpawnPlayer;
    ReadOnlyReactiveProperty<int> Health { get; }

    /// Returns the player's unit, and waits if there is none yet.
    Task<IUnit> GetPlayerAsync(CancellationToken cancellationToken = default);
}

public interface IPlayerInBattleStatusProvider
{
    ReadOnlyReactiveProperty<bool> IsInBattle { get; }
}
