namespace Korrin.Units.CoreUnit.Skills;

/// Several stat changes that are added and removed together. Sums are applied before all other changes, products after them.
public sealed class StatChanges
{
    private readonly List<UpdateStatsDecorator> _sums = [];
    private readonly List<UpdateStatsDecorator> _products = [];

    public StatChanges(IEnumerable<StatOperationModel> operations)
    {
        foreach (var operation in operations)
            (operation.Operation == StatOperation.Multiplie ? _products : _sums).Add(new([operation]));
    }

    public void ApplyTo(IStatsStorageOperations stats)
    {
        foreach (var sum in _sums)
            stats.AddFirstModificator(sum);
        foreach (var product in _products)
            stats.AddLastModificator(product);
    }

    public void TakeFrom(IStatsStorageOperations stats)
    {
        foreach (var sum in _sums)
            stats.RemoveModificator(sum);
        foreach (var product in _products)
            stats.RemoveModificator(product);
    }
}
