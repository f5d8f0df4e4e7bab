/*
 * Three choices of order: ascending, descending or random.
 */
namespace Korrin.Common.Metagame.Entities;

public enum SortOrder
{
    Ascending,
    Descending,
    Random,
}
