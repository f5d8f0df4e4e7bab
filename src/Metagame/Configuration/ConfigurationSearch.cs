namespace Korrin.Common.Metagame.Configuration;

/// Finds entries by a key. A missing entry throws an error that names it: "Can't find CharacterConfig with id Nobody".
internal static class ConfigurationSearch
{
    /// The first entry that fits; later ones are ignored.
    public static T GetFirst<T, TKey>(this IReadOnlyList<T> entries, TKey key, Func<T, TKey, bool> fits, string relation)
        where T : class => entries.FindFirst(key, fits) ?? throw Missing(typeof(T), relation, key);

    /// The only entry that fits: a second one is an error, too.
    public static T GetSingle<T, TKey>(this IReadOnlyList<T> entries, TKey key, Func<T, TKey, bool> fits, string relation)
        where T : class => entries.FindSingle(key, fits) ?? throw Missing(typeof(T), relation, key);

    public static T? FindFirst<T, TKey>(this IReadOnlyList<T> entries, TKey key, Func<T, TKey, bool> fits)
        where T : class
    {
        for (var i = 0; i < entries.Count; i++)
            if (fits(entries[i], key))
                return entries[i];
        return null;
    }

    public static T? FindSingle<T, TKey>(this IReadOnlyList<T> entries, TKey key, Func<T, TKey, bool> fits)
        where T : class
    {
        T? found = null;
        for (var i = 0; i < entries.Count; i++)
        {
            if (!fits(entries[i], key))
                continue;
            if (found is not null)
                throw new InvalidOperationException($"More than one {typeof(T).Name} fits {key}.");
            found = entries[i];
        }
        return found;
    }

    public static T? FindLast<T, TKey>(this IReadOnlyList<T> entries, TKey key, Func<T, TKey, bool> fits)
        where T : class
    {
        for (var i = entries.Count - 1; i >= 0; i--)
            if (fits(entries[i], key))
                return entries[i];
        return null;
    }

    /// The value of an id, which may be missing.
    public static TValue? Find<TKey, TValue>(this Dictionary<TKey, TValue> index, TKey? key)
        where TKey : class
        where TValue : class => key is null ? null : index.GetValueOrDefault(key);

    public static ConfigurationException Missing<TKey>(Type entry, string relation, TKey key) =>
        new($"Can't find {(entry.IsInterface ? entry.Name[1..] : entry.Name)} {relation} {key}");
}
