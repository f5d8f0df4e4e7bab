using System.Reflection;

namespace DefaultUtils;

/// A stable key for each type among a holder's fields, made of the name of the first one.
public sealed class FieldNameConverter
{
    public const string PrefixName = "v3_";
    private const string Unknown = "none";

    private readonly Dictionary<Type, string> _typeNameLibrary = [];

    public FieldNameConverter(object configsHolder)
    {
        foreach (var property in configsHolder.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
            _typeNameLibrary.TryAdd(property.PropertyType, PrefixName + property.Name);
    }

    public string Name(Type type) => _typeNameLibrary.GetValueOrDefault(type, Unknown);

    /// The type of a field's name; for an unknown name that of all objects.
    public Type Type(string nameKey) => _typeNameLibrary.FirstOrDefault(pair => pair.Value == nameKey).Key ?? typeof(object);
}
