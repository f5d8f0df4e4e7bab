namespace Korrin.Units.CoreUnit;

/// Stats by name. An unknown name returns 0.
public interface IStatsStorage
{
    float GetStat(string statName);
    float GetStaticStat(string statName);
}

/// Changes stats for as long as the decorator is in the list.
public interface IStatsStorageOperations
{
    void RemoveModificator(UpdateStatsDecorator decorator);

    /// Adds changes that are applied before all others. Meant for sums.
    void AddFirstModificator(UpdateStatsDecorator decorator);

    /// Adds changes that are applied after all others. Meant for products.
    void AddLastModificator(UpdateStatsDecorator decorator);
}
