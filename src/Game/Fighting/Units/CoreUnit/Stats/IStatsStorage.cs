namespace Korrin.Units.CoreUnit;

/// Numbers by name. An unknown one is 0.
public interface IStatsStorage
{
    float GetStat(string statName);
    float GetStaticStat(string statName);
}

/// Changes numbers for as long as the decorator stays.
public interface IStatsStorageOperations
{
    void RemoveModificator(UpdateStatsDecorator decorator);

    /// Adds changes that come before all others: sums.
    void AddFirstModificator(UpdateStatsDecorator decorator);

    /// Adds changes that come after all others: products.
    void AddLastModificator(UpdateStatsDecorator decorator);
}
