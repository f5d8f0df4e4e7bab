using R3;

namespace Korrin.Units;

/// The player's unit, whichever hero it is, and what happens to it.
public interface IPlayerProvider : IUnitEventBusObservable, IUnitProvider
{
    /// A new hero is in play, and all below is already theirs.
    event Action<IUnit>? OnSpawnPlayer;
    ReadOnlyReactiveProperty<int> Health { get; }

    /// The player's unit; waits for the first one.
    Task<IUnit> GetPlayerAsync(CancellationToken cancellationToken = default);
}

public interface IPlayerInBattleStatusProvider
{
    ReadOnlyReactiveProperty<bool> IsInBattle { get; }
}
