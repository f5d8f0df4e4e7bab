namespace Korrin.Units;

/// The player's unit, whichever hero it is.
public interface IPlayerProvider : IUnitProvider
{
    event Action<IUnit>? OnSpawnPlayer;
}
