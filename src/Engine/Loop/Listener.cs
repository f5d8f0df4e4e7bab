using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Loop;

/// Finds the scene object or component behind an event's listener. A lambda that uses local variables belongs to an object made by the
/// compiler, which refers to the real owner.
internal static class Listener
{
    private static readonly ConcurrentDictionary<Type, FieldInfo?> Owners = [];

    extension(Delegate listener)
    {
        public bool IsGone => OwnerOf(listener.Target) is ScenePart { IsGone: true };
    }

    private static object? OwnerOf(object? target)
    {
        while (target is not null and not ScenePart)
        {
            var owner = Owners.GetOrAdd(target.GetType(), static type => Array.Find(type.GetFields(), IsOwner));
            if (owner is null)
                break;
            target = owner.GetValue(target);
        }
        return target;
    }

    /// Whether a field leads to the listener's owner: the method's "this", or the object with the outer local variables.
    private static bool IsOwner(FieldInfo field) => field.Name.EndsWith("__this") || field.Name.StartsWith("CS$<>8__locals");
}
