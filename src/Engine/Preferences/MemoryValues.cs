namespace Engine.Preferences;

/// Keeps preferences in memory only.
public sealed class MemoryValues : IValueStore
{
    private readonly Dictionary<string, string> _values = [];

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
