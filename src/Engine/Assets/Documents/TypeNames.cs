using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Assets.Documents;

/// Finds classes by the short names that documents use, in the engine and all that stands on it.
internal sealed class TypeNames
{
    private static readonly TypeNames All = new();

    private readonly Lock _lock = new();
    private readonly HashSet<Assembly> _searched = [];
    private readonly ConcurrentDictionary<string, Type[]> _types = [];
    private volatile bool _isNewThere = true;

    private TypeNames() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) => _isNewThere = true;

    /// Those of this name that may stand where the wanted type is asked for. "Combat.Hit" tells one Hit from another.
    public static Type[] Find(string name, Type wanted)
    {
        if (All.Known(name, wanted) is { Length: > 0 } found) return found;
        // Assemblies are loaded when first used: a name may be at home in one that was not there before.
        lock (All._lock) All.SearchNew();
        return All.Known(name, wanted);
    }

    /// Looks through all that is there, so that the first question is answered at once.
    public static void Prepare() => For(typeof(Asset));

    /// The names that a document may give where the wanted type is asked for.
    public static IEnumerable<string> For(Type wanted)
    {
        lock (All._lock)
        {
            All.SearchNew();
            return [.. All._types.Values.SelectMany(types => types).Where(wanted.IsAssignableFrom).Select(type => type.Name).Order()];
        }
    }

    private Type[] Known(string name, Type wanted)
    {
        var simple = name[(name.LastIndexOf('.') + 1)..];
        if (!_types.TryGetValue(simple, out var types)) return [];
        return Array.FindAll(types, type => wanted.IsAssignableFrom(type) && (name == simple || FullName(type).EndsWith("." + name) || FullName(type) == name));
    }

    private static string FullName(Type type) => type.FullName!.Replace('+', '.');

    /// Most questions are about names that are not there at all: they must cost nothing.
    private void SearchNew()
    {
        if (!_isNewThere) return;
        _isNewThere = false;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) Search(assembly);
    }

    private void Search(Assembly assembly)
    {
        if (!_searched.Add(assembly) || IsForeign(assembly.FullName!)) return;
        var engine = typeof(TypeNames).Assembly;
        var references = assembly.GetReferencedAssemblies();
        if (assembly != engine && !Array.Exists(references, reference => reference.Name == engine.GetName().Name)) return;

        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || type.IsInterface || type.IsEnum || type.ContainsGenericParameters || type.Name[0] == '<') continue; // the last ones the compiler has made
            _types[type.Name] = [.. _types.GetValueOrDefault(type.Name) ?? [], type];
        }
        foreach (var reference in references)
            if (!IsForeign(reference.Name!)) Search(Assembly.Load(reference));
    }

    private static bool IsForeign(string name) => name.StartsWith("System") || name.StartsWith("Microsoft") || name.StartsWith("xunit") || name is "netstandard" or "mscorlib";
}
