using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;

namespace Engine.Assets.Documents;

/// Knows how objects of a type are created, and which members data can fill. Worked out once for each type, and for each property when it
/// is first named.
internal sealed class DataShape
{
    private const string Indexer = "Item";

    private static readonly ConcurrentDictionary<Type, DataShape> Known = new();

    private readonly Type _type;
    private readonly ConstructorInfo? _constructor;
    private readonly DirectCall? _plain;
    private readonly Dictionary<string, int> _places = new(StringComparer.OrdinalIgnoreCase);
    private readonly DataMember?[] _members;

    /// The properties behind the members, in the same order. Held weakly, so that reflection's cache can be released: see DataMember.
    private readonly WeakReference<PropertyInfo[]> _properties;

    private DataShape(Type type)
    {
        _type = type;
        var constructor = FindConstructor(type);
        Parameters = constructor?.GetParameters() ?? [];
        if (!type.IsValueType && !type.IsAbstract && constructor is not null && Parameters.Length == 0)
            _plain = new(constructor);
        else
            _constructor = constructor;
        var properties = PropertiesOf(type);
        foreach (var (place, property) in properties.Index())
            _places.Add(property.Name, place);
        _properties = new(properties);
        _members = new DataMember?[properties.Length];
        Required = HasRequired(type)
            ? [.. _places.Values.Where(place => properties[place].IsDefined(typeof(RequiredMemberAttribute))).Select(Member)]
            : [];
    }

    private static PropertyInfo[] PropertiesOf(Type type) =>
        [
            .. type.GetProperties(BindingFlags.Instance | BindingFlags.Public)
                .Where(IsForData)
                .DistinctBy(static property => property.Name, StringComparer.OrdinalIgnoreCase),
        ];

    private static bool IsForData(PropertyInfo property) =>
        property.GetMethod is not null
        && (property.Name != Indexer || property.GetIndexParameters().Length == 0)
        && !property.IsDefined(typeof(JsonIgnoreAttribute))
        && (property.SetMethod is { IsPublic: true } || Reactives.Is(property.PropertyType));

    public static DataShape Of(Type type) => Known.GetOrAdd(type, type => new(type));

    /// The constructor's parameters.
    public ParameterInfo[] Parameters { get; }
    public IEnumerable<DataMember> Members => _places.Values.Select(Member);
    public DataMember[] Required { get; }
    public bool CanMake => !_type.IsAbstract && (_plain is not null || _constructor is not null || _type.IsValueType);

    public DataMember? Find(string name) => _places.TryGetValue(name, out var place) ? Member(place) : null;

    public ParameterInfo? FindParameter(string name)
    {
        foreach (var parameter in Parameters)
            if (name.Equals(parameter.Name, StringComparison.OrdinalIgnoreCase))
                return parameter;
        return null;
    }

    public object Make(object?[] arguments)
    {
        if (_plain is null)
            return _constructor?.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null) ?? Activator.CreateInstance(_type)!;
        var made = RuntimeHelpers.GetUninitializedObject(_type);
        _plain.Run(made, arguments);
        return made;
    }

    private DataMember Member(int place) =>
        _members[place] ?? Interlocked.CompareExchange(ref _members[place], MakeMember(place), null) ?? _members[place]!;

    private DataMember MakeMember(int place)
    {
        if (!_properties.TryGetTarget(out var properties))
            _properties.SetTarget(properties = PropertiesOf(_type));
        return DataMember.Of(properties[place]);
    }

    /// The constructor without parameters. Otherwise the one with the most parameters, as in records.
    private static ConstructorInfo? FindConstructor(Type type)
    {
        var constructors = type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        if (!type.IsValueType && Array.Find(constructors, one => one.GetParameters().Length == 0) is { } plain)
            return plain;
        return constructors.Where(one => one.IsPublic).MaxBy(one => one.GetParameters().Length);
    }

    private static bool HasRequired(Type? type) =>
        type is not null && (type.IsDefined(typeof(RequiredMemberAttribute), inherit: false) || HasRequired(type.BaseType));
}
