using System.Reflection;

namespace Utility;

/// Types and fields by name.
public static class ReflectionUtility
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// Looks a type up by its full name. The assembly loaded last is asked first.
    public static Type? FindType(string qualifiedTypeName) =>
        Type.GetType(qualifiedTypeName)
        ?? AppDomain
            .CurrentDomain.GetAssemblies()
            .Reverse()
            .Select(assembly => assembly.GetType(qualifiedTypeName))
            .FirstOrDefault(type => type is not null);

    public static bool IsGenericList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    /// A field of the type itself or of a base class. A missing one is logged.
    public static FieldInfo? FindInstanceField(Type type, string fieldName)
    {
        for (var at = type; at is not null; at = at.BaseType)
            if (at.GetField(fieldName, Own) is { } field)
                return field;
        DevLogs.LogError($"Field with name {fieldName} not found in type {type.Name}");
        return null;
    }

    public static object? GetInstanceField(object obj, string fieldName) => Field(obj, fieldName).GetValue(obj);

    public static void SetInstanceField(object obj, string fieldName, object? value) => Field(obj, fieldName).SetValue(obj, value);

    private static FieldInfo Field(object obj, string fieldName) =>
        FindInstanceField(obj.GetType(), fieldName) ?? throw new MissingFieldException(obj.GetType().Name, fieldName);
}
