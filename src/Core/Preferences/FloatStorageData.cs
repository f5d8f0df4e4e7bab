namespace DefaultUtils;

/// Kept enciphered.
public sealed class FloatStorageData(string key, bool autoSave = true) : StorageData<float>(key, autoSave)
{
    protected override float Read() => Current.Preferences.Secret.Get(Key, 0f);
    protected override void Write(float value) => Current.Preferences.Secret.Set(Key, value);
}
