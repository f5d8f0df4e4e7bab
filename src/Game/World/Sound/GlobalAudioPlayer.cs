namespace Korrin.World;

/// Plays named sound effects. Silent while nobody has them.
public static class GlobalAudioPlayer
{
    /// What plays them, at a place or none.
    public static Action<string, Vector3?>? Player { get; set; }

    public static void PlaySFX(SoundKey? key) => Play(key, null);
    public static void PlaySFX(string name) => Play(name, null);
    public static void PlaySFXAtPosition(SoundKey? key, Vector3 position) => Play(key, position);
    public static void PlaySFXAtPosition(string name, Vector3 position) => Play(name, position);

    private static void Play(string? name, Vector3? position)
    {
        if (!string.IsNullOrEmpty(name)) Player?.Invoke(name, position);
    }
}
