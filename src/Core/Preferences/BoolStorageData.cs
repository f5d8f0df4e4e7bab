namespace DefaultUtils;

/// A yes or no among the preferences, kept as 1 or 0.
public sealed class BoolStorageData(string key, bool autoSave = true, bool defaultValue = false)
    : StorageData<bool>(key, autoSave, defaultValue)
{
    protected override bool Read() => Current.Preferences.Get(Key, DefaultValue ? 1 : 0) != 0;

    protected override void Write(bool value) => Current.Preferences.Set(Key, value ? 1 : 0);
}
