using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Scenes;

/// Finds out once which hooks a class overrides, so that only those are called.
internal static class HooksOf
{
    private static readonly ConcurrentDictionary<Type, Hooks> Known = [];
    private static readonly Hooks[] All = [.. Enum.GetValues<Hooks>().Where(hook => hook != Hooks.None)];

    public static Hooks Class(Type type) =>
        Known.GetOrAdd(
            type,
            static type =>
            {
                var hooks = Hooks.None;
                foreach (var hook in All)
                {
                    var method = type.GetMethod("On" + hook, BindingFlags.Instance | BindingFlags.NonPublic, []);
                    if (method!.DeclaringType != typeof(SceneComponent))
                        hooks |= hook;
                }
                return hooks;
            }
        );
}
