/*
 * Stores null as a missing key, so after null is saved a fresh read gives the default, while an
 * empty text stays stored as itself.
 */
namespace DefaultUtils;

/// A text among the preferences, kept enciphered.
public sealed class StringStorageData(string key, bool autoSave = true, string? defaultData = null)
    : StorageData<string>(key, autoSave, defaultData)
{
    protected override string? Read() => Current.Preferences.Secret.Has(Key) ? Current.Preferences.Secret.Get(Key, "") : DefaultValue;

    protected override void Write(string? value)
    {
        if (value is null)
            Current.Preferences.Secret.Remove(Key);
        else
            Current.Preferences.Secret.Set(Key, value);
    }
}
