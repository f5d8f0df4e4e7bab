using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine.Assets.Documents;

/// Finds classes by the short names that documents use, in the engine and in all assemblies built on it.
internal sealed class TypeNames
{
    private static readonly TypeNames All = new();

    private readonly Lock _lock = new();
    private readonly HashSet<Assembly> _searched = [];
    private readonly ConcurrentDictionary<string, Candidate[]> _types = [];
    private volatile bool _isNewThere = true;

    /// A class that a name may refer to. Its type is loaded only when its name is needed, because a game uses only part of all classes.
    private sealed class Candidate(Module module, int token)
    {
        private Type? _type;

        public Type Type => _type ??= module.ResolveType(token);
    }

    private TypeNames() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) => _isNewThere = true;

    /// The types of this name that fit the wanted type. "Combat.Hit" distinguishes one Hit from another.
    public static Type[] Find(string name, Type wanted)
    {
        if (All.Known(name, wanted) is { Length: > 0 } found)
            return found;
        // Assemblies are loaded when first used, so the name may be in one that was not loaded before.
        lock (All._lock)
            All.SearchNew();
        return All.Known(name, wanted);
    }

    /// Searches all loaded assemblies now, so that the first look-up is fast.
    public static void Prepare()
    {
        lock (All._lock)
            All.SearchNew();
    }

    /// The names that a document may use where the wanted type is expected.
    public static IEnumerable<string> For(Type wanted)
    {
        lock (All._lock)
        {
            All.SearchNew();
            return [.. All._types.Keys.SelectMany(name => All.Known(name, wanted)).Select(type => type.Name).Order()];
        }
    }

    private Type[] Known(string name, Type wanted)
    {
        var simple = name[(name.LastIndexOf('.') + 1)..];
        if (!_types.TryGetValue(simple, out var candidates))
            return [];
        foreach (var candidate in candidates)
            if (IsMeant(candidate.Type, name, wanted))
                return Choose(candidates, name, wanted);
        return [];
    }

    /// The candidates that fit. Most look-ups find none. The lambda is in a method of its own, so that those look-ups allocate nothing.
    private static Type[] Choose(Candidate[] candidates, string name, Type wanted) =>
        [.. candidates.Select(candidate => candidate.Type).Where(type => IsMeant(type, name, wanted))];

    private static bool IsMeant(Type type, string name, Type wanted) =>
        wanted.IsAssignableFrom(type)
        && !type.IsEnum
        && !type.ContainsGenericParameters
        && (name == type.Name || FullName(type).EndsWith("." + name) || FullName(type) == name);

    private static string FullName(Type type) => type.FullName!.Replace('+', '.');

    /// Searches assemblies that were loaded since. Most look-ups are for names that don't exist, so this must cost nothing when there is no
    /// new assembly.
    private void SearchNew()
    {
        if (!_isNewThere)
            return;
        _isNewThere = false;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            Search(assembly);
    }

    private unsafe void Search(Assembly assembly)
    {
        if (!_searched.Add(assembly) || IsForeign(assembly.FullName!))
            return;
        var engine = typeof(TypeNames).Assembly;
        var references = assembly.GetReferencedAssemblies();
        if (assembly != engine && !Array.Exists(references, reference => reference.Name == engine.GetName().Name))
            return;

        if (assembly.TryGetRawMetadata(out var data, out var length))
            Search(assembly.ManifestModule, new(data, length));
        foreach (var reference in references)
            if (!IsForeign(reference.Name!))
                Search(Assembly.Load(reference));
    }

    private void Search(Module module, MetadataReader names)
    {
        foreach (var handle in names.TypeDefinitions)
        {
            var type = names.GetTypeDefinition(handle);
            var name = names.GetString(type.Name);
            if ((type.Attributes & TypeAttributes.Abstract) != 0 || name[0] == '<')
                continue; // the compiler's own names begin with '<'
            _types[name] = [.. _types.GetValueOrDefault(name) ?? [], new(module, MetadataTokens.GetToken(handle))];
        }
    }

    private static bool IsForeign(string name) =>
        name.StartsWith("System") || name.StartsWith("Microsoft") || name.StartsWith("xunit") || name is "netstandard" or "mscorlib";
}
