/*
 * Passes the default as the fallback when reading; the base class decides when `Read` and `Write`
 * run.
 */
namespace DefaultUtils;

/// A number among the preferences, kept enciphered.
public sealed class FloatStorageData(string key, bool autoSave = true, float defaultValue = 0)
    : StorageData<float>(key, autoSave, defaultValue)
{
    protected override float Read() => Current.Preferences.Secret.Get(Key, DefaultValue);

    protected override void Write(float value) => Current.Preferences.Secret.Set(Key, value);
}
