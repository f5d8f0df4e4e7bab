using System.Reflection;

namespace Engine.Injection;

/// The contract that one parameter requests.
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

    /// The item type, if the parameter is a list of all objects under a contract.
    public Type? ItemType { get; }
}
