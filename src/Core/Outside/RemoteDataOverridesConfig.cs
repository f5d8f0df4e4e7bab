namespace DefaultUtils;

/// Values that stand in for remote ones where no service has any: a designer tries a change of the configuration without touching it.
public sealed class RemoteDataOverridesConfig : Asset
{
    public IReadOnlyList<KeyValueEntry> Overrides { get; init; } = [];

    /// The empty text for an unknown key.
    public string GetValue(string key) => Overrides.FirstOrDefault(entry => entry.Key == key)?.Value ?? "";
}

public sealed record KeyValueEntry
{
    public string Key { get; init; } = "config_transform_GameConfig";
    public string Value { get; init; } = "{}";
}
