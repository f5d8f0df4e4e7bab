using System.Collections;
using R3;

namespace Engine.Assets.Documents;

/// Converts reactive properties and lists to their contents, and back.
internal static class Reactives
{
    public static bool Is(Type type) => IsProperty(type) || IsList(type);

    /// The type of a reactive property's or list's contents.
    public static Type ContentOf(Type type) => IsList(type) ? type.GetGenericArguments()[0].MakeArrayType() : type.GetGenericArguments()[0];

    public static object? Read(object reactive) =>
        IsProperty(reactive.GetType()) ? Value(reactive).Get(reactive) : ((IEnumerable)reactive).Cast<object?>().ToArray();

    /// Sets the contents of a reactive property or list. This calls its listeners.
    public static void Fill(object reactive, object? content)
    {
        var type = reactive.GetType();
        if (IsProperty(type))
        {
            Value(reactive).Set(reactive, content);
            return;
        }
        type.GetMethod(nameof(ReactiveList<>.Clear))!.Invoke(reactive, null);
        var add = type.GetMethod(nameof(ReactiveList<>.Add))!;
        foreach (var item in (IEnumerable?)content ?? Array.Empty<object>())
            add.Invoke(reactive, [item]);
    }

    private static bool IsProperty(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ReactiveProperty<>);

    private static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ReactiveList<>);

    private static DataMember Value(object property) => DataShape.Of(property.GetType()).Find(nameof(ReactiveProperty<>.Value))!;
}
