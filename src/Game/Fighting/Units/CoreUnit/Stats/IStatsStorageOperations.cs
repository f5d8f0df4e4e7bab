namespace Korrin.Units.CoreUnit;

/// Changes numbers for as long as the decorator stays.
public interface IStatsStorageOperations
{
    void RemoveModificator(UpdateStatsDecorator decorator);

    /// Before all others: for sums.
    void AddFirstModificator(UpdateStatsDecorator decorator);

    /// After all others: for products.
    void AddLastModificator(UpdateStatsDecorator decorator);
}
