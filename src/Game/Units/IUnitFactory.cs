namespace Korrin.Units;

public interface IUnitFactory
{
    /// Made, set up and awake.
    event Action<IUnit>? OnSpawnUnit;
}
