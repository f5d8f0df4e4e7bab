using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Assets.Documents;

/// How objects of a type are made and what data can fill in them. Worked out once for each type.
internal sealed class DataShape
{
    private static readonly ConcurrentDictionary<Type, DataShape> Known = new();

    private readonly Type _type;
    private readonly ConstructorInfo? _constructor;
    private readonly Dictionary<string, DataMember> _members = new(StringComparer.OrdinalIgnoreCase);

    private DataShape(Type type)
    {
        _type = type;
        _constructor = FindConstructor(type);
        Parameters = _constructor?.GetParameters() ?? [];
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            if (property.GetMethod is null || property.GetIndexParameters().Length > 0) continue;
            if (property.SetMethod is { IsPublic: true } || Reactives.Is(property.PropertyType)) _members.TryAdd(property.Name, DataMember.Of(property));
        }
    }

    public static DataShape Of(Type type) => Known.GetOrAdd(type, type => new(type));

    /// What the constructor asks for.
    public ParameterInfo[] Parameters { get; }
    public IReadOnlyCollection<DataMember> Members => _members.Values;
    public bool CanMake => !_type.IsAbstract && (_constructor is not null || _type.IsValueType);

    public DataMember? Find(string name) => _members.GetValueOrDefault(name);

    public object Make(object?[] arguments) => _constructor is null
        ? Activator.CreateInstance(_type)!
        : _constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);

    /// The one without parameters, or else the one that asks for most, as records have it.
    private static ConstructorInfo? FindConstructor(Type type)
    {
        var constructors = type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        if (!type.IsValueType && Array.Find(constructors, one => one.GetParameters().Length == 0) is { } plain) return plain;
        return constructors.Where(one => one.IsPublic).MaxBy(one => one.GetParameters().Length);
    }
}
