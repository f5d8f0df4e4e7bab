using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Engine.Assets.Documents;

/// Tells which types are lists and maps, and creates them.
internal static class Collections
{
    /// The known types: key and value type of maps, item type of lists. They are cached because every value of every document needs them,
    /// and reflection is slow.
    private static readonly ConcurrentDictionary<Type, (Type[]? Map, Type? Item)> Known = [];

    public static bool IsMap(Type type, [NotNullWhen(true)] out Type? key, [NotNullWhen(true)] out Type? value)
    {
        (key, value) = Look(type).Map is [var first, var second] ? (first, second) : default((Type?, Type?));
        return key is not null;
    }

    public static bool IsList(Type type, [NotNullWhen(true)] out Type? item) => (item = Look(type).Item) is not null;

    public static IDictionary NewMap(Type type, Type key, Type value) =>
        (IDictionary)Activator.CreateInstance(type.IsInterface ? typeof(Dictionary<,>).MakeGenericType(key, value) : type)!;

    /// Creates a list of a type. For a read-only list type this is the array itself.
    public static object NewList(Type type, Type item, Array items)
    {
        if (type.IsArray || type.IsInterface && IsReadOnly(type.GetGenericTypeDefinition()))
            return items;
        if (!type.IsInterface)
            return Activator.CreateInstance(type, items)!;
        var list = typeof(List<>).MakeGenericType(item);
        return Activator.CreateInstance(type.IsAssignableFrom(list) ? list : typeof(HashSet<>).MakeGenericType(item), items)!;
    }

    private static bool IsReadOnly(Type kind) =>
        kind == typeof(IReadOnlyList<>) || kind == typeof(IReadOnlyCollection<>) || kind == typeof(IEnumerable<>);

    private static (Type[]? Map, Type? Item) Look(Type type) =>
        Known.GetOrAdd(
            type,
            static type =>
                (
                    (Implemented(type, typeof(IReadOnlyDictionary<,>)) ?? Implemented(type, typeof(IDictionary<,>)))?.GetGenericArguments(),
                    type == typeof(string) ? null : Implemented(type, typeof(IEnumerable<>))?.GetGenericArguments()[0]
                )
        );

    private static Type? Implemented(Type type, Type kind) =>
        Is(type, kind) ? type : Array.Find(type.GetInterfaces(), one => Is(one, kind));

    private static bool Is(Type type, Type kind) => type.IsGenericType && type.GetGenericTypeDefinition() == kind;
}
