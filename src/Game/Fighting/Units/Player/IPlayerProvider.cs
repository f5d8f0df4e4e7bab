using R3;

namespace Korrin.Units;

/// The player's unit, whichever hero it is, and what happens to it.
public interface IPlayerProvider : IUnitEventBusObservable, IUnitProvider
{
    /// When all below is that of the new unit.
    event Action<IUnit>? OnSpawnPlayer;
    ReadOnlyReactiveProperty<int> Health { get; }

    /// Waits for the first one.
    Task<IUnit> GetPlayerAsync(CancellationToken cancellationToken = default);
}

public interface IPlayerInBattleStatusProvider
{
    ReadOnlyReactiveProperty<bool> IsInBattle { get; }
}
