namespace DefaultUtils;

/// A whole number among the preferences, kept enciphered.
public sealed class IntStorageData(string key, int defaultValue = 0, bool autoSave = true) : StorageData<int>(key, autoSave, defaultValue)
{
    protected override int Read() => Current.Preferences.Secret.Get(Key, DefaultValue);

    protected override void Write(int value) => Current.Preferences.Secret.Set(Key, value);
}
