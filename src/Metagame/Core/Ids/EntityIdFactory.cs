using System.Collections.Concurrent;
using System.Reflection;

namespace Korrin.Common.Metagame.Core;

/// Makes ids of a kind that is known only at run time.
public static class EntityIdFactory
{
    private static readonly ConcurrentDictionary<Type, ConstructorInvoker> Constructors = new();

    public static object Create(Type kind, string? value) => Constructors.GetOrAdd(kind, ConstructorOf).Invoke(value);

    private static ConstructorInvoker ConstructorOf(Type kind) =>
        ConstructorInvoker.Create(
            kind.GetConstructor([typeof(string)]) ?? throw new ArgumentException($"{kind.Name} is no id made of a text.")
        );
}
