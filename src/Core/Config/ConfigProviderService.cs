namespace DefaultUtils;

/// Holds one object for each type of configuration.
public sealed class ConfigProviderService([Named(ConfigTypes.All)] List<(Type Type, object? Config)> configs) : IConfigProviderService
{
    private readonly Dictionary<Type, object?> _configs = configs.ToDictionary(pair => pair.Type, pair => pair.Config);

    public T? Get<T>() => (T?)_configs.GetValueOrDefault(typeof(T));
}
