namespace Korrin.Playthroughs.Pairs;

/// A saved game that can be reset to the moment at which it was kept.
internal sealed class StorySave : IValueStore
{
    private Dictionary<string, string> _values = [];
    private Dictionary<string, string> _kept = [];

    public void Keep() => _kept = new(_values);

    public void GoBack() => _values = new(_kept);

    public string? Read(string key) => _values.GetValueOrDefault(key);

    public void Write(string key, string? value)
    {
        if (value is null)
            _values.Remove(key);
        else
            _values[key] = value;
    }

    public void Clear() => _values.Clear();
}
