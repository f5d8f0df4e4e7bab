/*
 * Supplies comparers for sorting prices, with the direction chosen by the sort order.
 */
namespace Korrin.Common.Metagame.Entities;

/// Puts prices in order of their cash.
public static class PriceComparerFactory
{
    public static IComparer<IPrice?> Create(SortOrder sortOrder) =>
        sortOrder switch
        {
            SortOrder.Ascending => Comparer<IPrice?>.Create(Compare),
            SortOrder.Descending => Comparer<IPrice?>.Create((one, other) => Compare(other, one)),
            SortOrder.Random => Comparer<IPrice?>.Create((_, _) => RandomServiceProvider.GetDefault().Range(-1, 2)),
            _ => throw new NotImplementedException($"The sort order of type {sortOrder} is not supported yet."),
        };

    private static int Compare(IPrice? one, IPrice? other)
    {
        if (CashOf(one) is { } first && CashOf(other) is { } second)
            return first.Amount.CompareTo(second.Amount);
        // Reached when either side has no cash. A null price sorts before a real one (0 - 1 = -1),
        // and two real prices count as equal.
        return (one is null ? 0 : 1) - (other is null ? 0 : 1);
    }

    private static Cash? CashOf(IPrice? price) => (price as ResourcePrice)?.FindResource<Cash>();
}
