using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using Newtonsoft.Json;

namespace Engine.Assets.Documents;

/// How objects of a type are made and what data can fill in them. Worked
/// out once for each type, and for each property when it is first named.
internal sealed class DataShape
{
    private const string Indexer = "Item";

    private static readonly ConcurrentDictionary<Type, DataShape> Known = new();

    private readonly Type _type;
    private readonly ConstructorInfo? _constructor;
    private readonly DirectCall? _plain;
    private readonly Dictionary<string, PropertyInfo> _properties = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<PropertyInfo, DataMember> _members = [];

    private DataShape(Type type)
    {
        _type = type;
        _constructor = FindConstructor(type);
        Parameters = _constructor?.GetParameters() ?? [];
        if (!type.IsValueType && !type.IsAbstract && _constructor is not null && Parameters.Length == 0)
            _plain = new(_constructor);
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            if (
                property.GetMethod is null
                || property.Name == Indexer && property.GetIndexParameters().Length > 0
                || property.IsDefined(typeof(JsonIgnoreAttribute))
            )
                continue;
            if (property.SetMethod is { IsPublic: true } || Reactives.Is(property.PropertyType))
                _properties.TryAdd(property.Name, property);
        }
        Required = HasRequired(type)
            ? [.. _properties.Values.Where(property => property.IsDefined(typeof(RequiredMemberAttribute))).Select(Member)]
            : [];
    }

    public static DataShape Of(Type type) => Known.GetOrAdd(type, type => new(type));

    /// The values that the constructor asks for.
    public ParameterInfo[] Parameters { get; }
    public IEnumerable<DataMember> Members => _properties.Values.Select(Member);
    public DataMember[] Required { get; }
    public bool CanMake => !_type.IsAbstract && (_constructor is not null || _type.IsValueType);

    public DataMember? Find(string name) => _properties.TryGetValue(name, out var property) ? Member(property) : null;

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

    private DataMember Member(PropertyInfo property) => _members.GetOrAdd(property, DataMember.Of);

    /// The constructor without parameters, or else the one that asks for most, as records have it.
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
