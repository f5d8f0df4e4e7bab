using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Loop;

/// Finds out whose lambda an event is about to call: one that uses local variables lives in an object that the compiler made.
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

    /// Whether a field leads to the listener's owner: "this" of the method, or the locals around these.
    private static bool IsOwner(FieldInfo field) => field.Name.EndsWith("__this") || field.Name.StartsWith("CS$<>8__locals");
}
