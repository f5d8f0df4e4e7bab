/*
 * Picks, shuffles and repeats elements of a sequence, drawing chance from the random service that
 * the caller passes in. Arguments of the random methods are checked first, then sequences are
 * turned into lists so that they can be counted and indexed. The weighted choice of several
 * elements repeats the choice of one on a shrinking list. The looping methods use no chance: the
 * same number and data give the same element.
 */
using System.Diagnostics.CodeAnalysis;
using Korrin.Common.Metagame.Core;

namespace Korrin.Common.Metagame.Utils;

/// Random choices and shuffles with the caller's random numbers, and lists that repeat.
public static class IEnumerableExtensions
{
    /// <summary>
    /// Stops at the first match and returns its position, or -1 when nothing matches or the list is
    /// empty.
    /// </summary>
    public static int FindIndex<T>(this IReadOnlyList<T> collection, Func<T, bool> predicate)
    {
        AssertUtils.NotNull(collection, nameof(collection));
        AssertUtils.NotNull(predicate, nameof(predicate));
        for (var i = 0; i < collection.Count; i++)
            if (predicate(collection[i]))
                return i;
        return -1;
    }

    /// One element by chance; none when the list is empty.
    public static T? SelectRandom<T>(this IEnumerable<T> collection, IRandomService randomService)
    {
        Check(collection, randomService);
        var items = AsList(collection);
        // The upper end must be exclusive, as in each draw here: with 3 items the index may be 0,
        // 1 or 2.
        return items.Count < 1 ? default : items[randomService.Range(0, items.Count)];
    }

    public static T? SelectRandom<T>(this IEnumerable<T> collection, Func<T, bool> selector, IRandomService randomService)
    {
        Check(collection, selector, nameof(selector), randomService);
        // Filters first, so each match has the same chance; without a match the result is the
        // default value.
        return collection.Where(selector).SelectRandom(randomService);
    }

    /// So many different elements by chance, or all in their own order when there are no more.
    public static IEnumerable<T> SelectRandom<T>(this IEnumerable<T> collection, IRandomService randomService, int count)
    {
        Check(collection, randomService);
        var items = AsList(collection);
        // Also keeps the loop below from running for ever, since it could not find more unused
        // indexes than there are items.
        if (count >= items.Count)
            return collection;

        var result = new List<T>();
        var taken = new HashSet<int>();
        while (result.Count < count)
        {
            var index = randomService.Range(0, items.Count);
            // An index drawn before is refused and drawn again. Elements differ by position, so
            // equal values at two positions can both be chosen.
            if (taken.Add(index))
                result.Add(items[index]);
        }
        return result;
    }

    /// One element by chance, in proportion to its weight.
    public static T? SelectWeightedRandom<T>(this IEnumerable<T> collection, Func<T, int> weightSelector, IRandomService randomService)
    {
        Check(collection, weightSelector, nameof(weightSelector), randomService);
        var items = AsList(collection);
        if (items.Count == 0)
            throw new InvalidOperationException("The collection is empty");
        // Weights must not be negative and must stay the same between calls, because each is read
        // again below. A sum beyond the int range throws an OverflowException.
        var total = items.Sum(weightSelector);
        if (total == 0)
            throw new InvalidOperationException("The total weight of items is 0");

        // Weights 2, 0 and 3 give a draw from 0 to 4. A draw of 3 passes the first (3 - 2 = 1),
        // passes the second as 1 is not below 0, and takes the third as 1 is below 3.
        var draw = randomService.Range(0, total);
        foreach (var item in items)
        {
            var weight = weightSelector(item);
            if (draw < weight)
                return item;
            draw -= weight;
        }
        return default;
    }

    /// So many different elements by chance; those without weight never come.
    public static IReadOnlyList<T> SelectWeightedRandom<T>(
        this IEnumerable<T> collection,
        Func<T, int> weightSelector,
        IRandomService randomService,
        int count
    )
    {
        Check(collection, weightSelector, nameof(weightSelector), randomService);
        var remaining = collection.Where(item => weightSelector(item) != 0).ToList();
        // Fewer elements than asked for may come back here, in their own order rather than a
        // random one.
        if (count >= remaining.Count)
            return remaining;

        var result = new List<T>();
        while (result.Count < count)
        {
            var item = remaining.SelectWeightedRandom(weightSelector, randomService)!;
            result.Add(item);
            // Taking the chosen element out prevents a second choice and lowers the total for the
            // next draw.
            remaining.Remove(item);
        }
        return result;
    }

    /// <summary>
    /// Works on a copy, so the source keeps its order. Each round fixes the last open place with a
    /// random element from those still open.
    /// </summary>
    public static IReadOnlyList<T> Shuffle<T>(this IEnumerable<T> collection, IRandomService randomService)
    {
        Check(collection, randomService);
        var items = collection.ToArray();
        for (var n = items.Length; n > 1; n--)
        {
            // The element may be swapped with itself; leaving that out would make some orders
            // impossible.
            var k = randomService.Range(0, n);
            (items[n - 1], items[k]) = (items[k], items[n - 1]);
        }
        return items;
    }

    /// The element for a level, from 1 on: one pass through the list, then the repeatable ones for ever.
    public static T GetElementInLoop<T>(this IReadOnlyList<T> dataset, int levelNumber, Func<T, LoopType> loopTypeProvider)
    {
        // Levels below 1 count as level 1.
        levelNumber = Math.Max(levelNumber, 1);
        var firstPass = dataset.Where(item => loopTypeProvider(item) != LoopType.RepeatOnly).ToList();
        if (levelNumber <= firstPass.Count)
            return firstPass[levelNumber - 1];

        var repeated = dataset.Where(item => loopTypeProvider(item) != LoopType.FirstPassOnly).ToList();
        // With A for the first pass only, B for any and C for repeats only, levels 1 and 2 give A
        // and B. Level 3 has index 0 in the repeated list B, C and gives B, level 4 gives C, and
        // level 5 gives B again.
        var index = levelNumber - firstPass.Count - 1;
        return repeated.Count > 0
            ? repeated[index % repeated.Count]
            : throw new InvalidOperationException($"Not found element in dataset {repeated.Count} {index}");
    }

    /// The element for an index that may lie beyond the end: the list starts again.
    public static T GetLoopedElement<T>(this IReadOnlyList<T> dataset, int levelNumber)
    {
        AssertUtils.NotNull(dataset, nameof(dataset));
        AssertUtils.Greater(dataset.Count, "dataset count", 0, "zero");
        // Counts from 0, unlike GetElementInLoop: with 3 elements, 3 gives the first again and 4
        // the second. The number must not be negative.
        return dataset[levelNumber % dataset.Count];
    }

    /// <summary>
    /// A list is used as it is, without a copy; any other sequence is walked once into a new list.
    /// </summary>
    private static IReadOnlyList<T> AsList<T>(IEnumerable<T> collection) => collection as IReadOnlyList<T> ?? [.. collection];

    private static void Check([NotNull] object? collection, [NotNull] IRandomService? randomService)
    {
        AssertUtils.NotNull(collection, nameof(collection));
        AssertUtils.NotNull(randomService, nameof(randomService));
    }

    /// <summary>
    /// The selector's name is passed in so that the error names the parameter of the method that
    /// was called.
    /// </summary>
    private static void Check(
        [NotNull] object? collection,
        [NotNull] object? selector,
        string selectorName,
        [NotNull] IRandomService? randomService
    )
    {
        AssertUtils.NotNull(collection, nameof(collection));
        AssertUtils.NotNull(selector, selectorName);
        AssertUtils.NotNull(randomService, nameof(randomService));
    }
}
