using System.Reflection;

namespace Engine.Injection;

/// What one parameter asks for.
internal sealed class Request
{
    private static readonly Type[] Lists = [typeof(IReadOnlyList<>), typeof(IReadOnlyCollection<>), typeof(IEnumerable<>)];

    public Request(ParameterInfo parameter)
    {
        Type = parameter.ParameterType;
        Id = parameter.IsDefined(typeof(NamedAttribute)) ? parameter.GetCustomAttribute<NamedAttribute>()!.Id : null;
        IsOptional = parameter.HasDefaultValue;
        Fallback = parameter.HasDefaultValue ? parameter.DefaultValue : null;
        if (Type.IsGenericType && Lists.Contains(Type.GetGenericTypeDefinition()))
            ItemType = Type.GetGenericArguments()[0];
    }

    public Type Type { get; }
    public object? Id { get; }
    public bool IsOptional { get; }
    public object? Fallback { get; }

    /// For a list that gets all that stand under a contract: the type of its items.
    public Type? ItemType { get; }
}
