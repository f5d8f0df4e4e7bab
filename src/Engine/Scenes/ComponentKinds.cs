using System.Collections.Concurrent;

namespace Engine.Scenes;

/// Classes of components as bits of a number. Several classes share a bit, so it only shows which ones are certainly missing.
internal static class ComponentKinds
{
    private static readonly ConcurrentDictionary<Type, ulong> Bits = [];
    private static int _count;

    public static ulong Of(SceneComponent component) =>
        Bits.GetOrAdd(component.GetType(), static _ => 1UL << Interlocked.Increment(ref _count) % 64);

    /// The bits of all classes that derive from a class or implement an interface.
    public static ulong Like<T>()
    {
        var kinds = 0UL;
        foreach (var (type, bit) in Bits)
            if (type.IsAssignableTo(typeof(T)))
                kinds |= bit;
        return kinds;
    }
}
