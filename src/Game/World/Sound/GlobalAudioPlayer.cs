namespace Korrin.World;

/// Plays named sound effects. Silent while nobody has them.
public static class GlobalAudioPlayer
{
    /// What plays them, at a place or none.
    public static Action<string, Vector3?>? Player { get; set; }

    public static void PlaySFX(SoundKey key) => PlaySFX(key.ToString()!);
    public static void PlaySFX(string name) => Player?.Invoke(name, null);
    public static void PlaySFXAtPosition(SoundKey key, Vector3 position) => PlaySFXAtPosition(key.ToString()!, position);
    public static void PlaySFXAtPosition(string name, Vector3 position) => Player?.Invoke(name, position);
}
