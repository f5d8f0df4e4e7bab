/*
 * Searches, shuffles and changes lists through plain index loops. Conditions come either as
 * IRefPredicate values passed by reference or as delegates with a separate state. Most searches
 * first find an index, with -1 for no match, and TryGet then turns it into a success flag and an
 * element. Random choices draw from the shared Dice instead of a service given by the caller.
 */
using System.Diagnostics.CodeAnalysis;

namespace DefaultUtils;

/// Searches and changes of lists that make no garbage: conditions are given their state instead of capturing it.
public static class ListUtility
{
    public static void AddToList<T>(this T someObject, ICollection<T> list) => list.Add(someObject);

    /// <summary>
    /// An empty list has no valid index, so even 0 gives false.
    /// </summary>
    public static bool HasIndex<T>(this IReadOnlyCollection<T> list, int index) => index >= 0 && index < list.Count;

    /// <summary>
    /// Changes the list itself. Each round settles place n - 1 with one of the first n elements,
    /// possibly the one already there.
    /// </summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            var k = Dice.Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    /// Moves every element so many places towards the end; the last ones come first.
    public static void MoveForward<T>(this IList<T> list, int steps)
    {
        // One step turns 1, 2, 3 into 3, 1, 2. Zero or negative steps change nothing; otherwise
        // the list must not be empty. Each step shifts the whole list, so the cost grows with
        // steps times length.
        for (var i = 0; i < steps; i++)
        {
            var last = list[^1];
            list.RemoveAt(list.Count - 1);
            list.Insert(0, last);
        }
    }

    public static void DisposeAndClear<T>(this ICollection<T> things)
        where T : IDisposable
    {
        foreach (var thing in things)
            thing.Dispose();
        // Runs only after every Dispose has returned; if one throws, the collection stays filled.
        things.Clear();
    }

    /// One element by chance, in proportion to its weight.
    public static T SelectWeightedRandom<T>(this IReadOnlyList<T> collection, Func<T, float> weightSelector)
    {
        if (collection.Count == 0)
            throw new InvalidOperationException("The collection is empty");
        // Weights are read here and again below, so the selector must give the same values both
        // times, and none may be negative.
        var total = 0f;
        for (var i = 0; i < collection.Count; i++)
            total += weightSelector(collection[i]);
        if (total == 0)
            throw new InvalidOperationException("The total weight of items is 0");

        var draw = Dice.Between(0, total);
        var sum = 0f;
        for (var i = 0; i < collection.Count; i++)
        {
            sum += weightSelector(collection[i]);
            // Weights 1 and 3 make a total of 4: a draw of 0.5 takes the first element, while 2.5
            // exceeds 1 and takes the second at the running sum of 4.
            if (draw <= sum)
                return collection[i];
        }
        return default!;
    }

    /// <summary>
    /// The predicate goes by reference, so a struct is neither boxed nor copied and keeps whatever
    /// it changes in itself during the search.
    /// </summary>
    public static int FirstIndex<T, TPredicate>(this IReadOnlyList<T> list, ref TPredicate predicate)
        where TPredicate : IRefPredicate<T>
    {
        for (var i = 0; i < list.Count; i++)
        {
            // An indexer's result can't be passed by reference, hence the local. Replacing it
            // inside the predicate does not change the list.
            var item = list[i];
            if (predicate.Invoke(ref item))
                return i;
        }
        return -1;
    }

    public static T? FirstOrDefault<T, TPredicate>(this IReadOnlyList<T> list, ref TPredicate predicate)
        where TPredicate : IRefPredicate<T> => list.TryGetFirst(ref predicate, out var result) ? result : default;

    public static bool TryGetFirst<T, TPredicate>(this IReadOnlyList<T> list, ref TPredicate predicate, [MaybeNullWhen(false)] out T result)
        where TPredicate : IRefPredicate<T> => TryGet(list, list.FirstIndex(ref predicate), out result);

    public static bool TryGetAndRemoveFirst<T, TPredicate>(this List<T> list, ref TPredicate predicate, [MaybeNullWhen(false)] out T result)
        where TPredicate : IRefPredicate<T>
    {
        // The index is kept so that removal hits exactly the element found, without a second
        // search. Later elements move up and keep their order.
        var index = list.FirstIndex(ref predicate);
        if (!TryGet(list, index, out result))
            return false;
        list.RemoveAt(index);
        return true;
    }

    /// <summary>
    /// The condition itself travels as the state, so the static lambda captures nothing.
    /// </summary>
    public static bool TryGetFirst<T>(this IReadOnlyList<T> collection, Func<T, bool> condition, [MaybeNullWhen(false)] out T result) =>
        collection.TryGetFirst(condition, static (test, item) => test(item), out result);

    public static bool TryGetFirst<T, TState>(
        this IReadOnlyList<T> collection,
        TState state,
        Func<TState, T, bool> condition,
        [MaybeNullWhen(false)] out T result
    ) => TryGet(collection, IndexOf(collection, state, condition), out result);

    /// <summary>
    /// Here the condition takes the element first and the state second, the reverse of TryGetFirst.
    /// The caller's default comes back when nothing matches.
    /// </summary>
    public static T FirstOrDefault<T, TState>(
        this IReadOnlyList<T> collection,
        TState state,
        Func<T, TState, bool> condition,
        T defaultValue
    )
    {
        for (var i = 0; i < collection.Count; i++)
            if (condition(collection[i], state))
                return collection[i];
        return defaultValue;
    }

    /// <summary>
    /// Looks up and removes in a single step; a missing key gives false.
    /// </summary>
    public static bool TryGetValueAndRemove<TKey, T>(this Dictionary<TKey, T> dictionary, TKey key, [MaybeNullWhen(false)] out T value)
        where TKey : notnull => dictionary.Remove(key, out value);

    public static bool IsAny<T, TState>(this IReadOnlyList<T> list, TState state, Func<TState, T, bool> condition) =>
        IndexOf(list, state, condition) >= 0;

    /// <summary>
    /// Stops at the first element that fails; an empty list gives true.
    /// </summary>
    public static bool IsAll<T, TState>(this IReadOnlyList<T> list, TState state, Func<TState, T, bool> condition)
    {
        for (var i = 0; i < list.Count; i++)
            if (!condition(state, list[i]))
                return false;
        return true;
    }

    /// <summary>
    /// Answers the same question as IsAny, for conditions that take the element before the state.
    /// </summary>
    public static bool Any<T, TState>(this IReadOnlyList<T> list, TState state, Func<T, TState, bool> condition)
    {
        for (var i = 0; i < list.Count; i++)
            if (condition(list[i], state))
                return true;
        return false;
    }

    private static int IndexOf<T, TState>(IReadOnlyList<T> list, TState state, Func<TState, T, bool> condition)
    {
        for (var i = 0; i < list.Count; i++)
            if (condition(state, list[i]))
                return i;
        return -1;
    }

    /// <summary>
    /// A negative index means not found and must not reach the indexer.
    /// </summary>
    private static bool TryGet<T>(IReadOnlyList<T> list, int index, [MaybeNullWhen(false)] out T result)
    {
        result = index < 0 ? default : list[index];
        return index >= 0;
    }
}
