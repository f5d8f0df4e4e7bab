using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Korrin.Common.Metagame.Serialization;

/// Names a class by its bare name. Only classes of the metagame's data have one: no text can create an object of any other class.
public sealed class TypeNameSerializationBinder : ISerializationBinder
{
    private static readonly Dictionary<string, Type> Classes = typeof(TypeNameSerializationBinder)
        .Assembly.GetTypes()
        .Where(type => type is { IsPublic: true, IsClass: true, IsAbstract: false, IsGenericType: false })
        .ToDictionary(type => type.FullName!);

    private readonly string[] _typeFormats;

    /// Each format makes a full name of a bare one; they are tried in order.
    public TypeNameSerializationBinder(string[] typeFormats)
    {
        AssertUtils.NotNull(typeFormats, nameof(typeFormats));
        _typeFormats = typeFormats;
    }

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        assemblyName = null;
        typeName = serializedType.Name;
    }

    public Type BindToType(string? assemblyName, string typeName)
    {
        foreach (var format in _typeFormats)
            if (Classes.TryGetValue(string.Format(format, typeName), out var type))
                return type;
        throw new JsonSerializationException($"Can't resolve type for assemblyName:{assemblyName}, typeName:{typeName}");
    }
}
