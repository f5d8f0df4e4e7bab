using System.Diagnostics.CodeAnalysis;

namespace Korrin.Missions;

/// All classes of the game that are not abstract. Going through all types takes a while, so it is done here, once.
public static class Kinds
{
    private static readonly Lazy<IReadOnlyList<Type>> Found = new(() =>
        [.. typeof(Kinds).Assembly.GetTypes().Where(type => type is { IsAbstract: false, IsClass: true })]
    );

    public static IReadOnlyList<Type> All => Found.Value;
}

/// Finds the class that acts on a designer's record: the one whose constructor asks for it. A new kind needs no entry anywhere.
public static class Kinds<TMade>
    where TMade : class
{
    private static readonly Lazy<Dictionary<Type, Type>> ByConfig = new(() =>
    {
        var found = new Dictionary<Type, Type>();
        foreach (var type in Kinds.All)
            if (typeof(TMade).IsAssignableFrom(type) && ConfigOf(type) is { } config)
                found.Add(config, type);
        return found;
    });

    public static bool TryGet(object? config, [NotNullWhen(true)] out Type? type)
    {
        type = config is null ? null : ByConfig.Value.GetValueOrDefault(config.GetType());
        return type is not null;
    }

    private static Type? ConfigOf(Type type) =>
        type.GetConstructors()
            .SelectMany(constructor => constructor.GetParameters())
            .FirstOrDefault(parameter => parameter.ParameterType.Name.EndsWith("Config", StringComparison.Ordinal))
            ?.ParameterType;
}
