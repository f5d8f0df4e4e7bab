namespace DefaultUtils;

/// Values that stand in for remote ones while the game is made.
public sealed class RemoteDataOverridesConfig : Asset
{
    public IReadOnlyDictionary<string, string> Overrides { get; init; } = new Dictionary<string, string>();

    public string GetValue(string key) => Overrides.GetValueOrDefault(key, "");
}
