namespace Korrin.World;

/// Plays named sound effects. Does nothing while no player is set.
public static class GlobalAudioPlayer
{
    /// Plays a sound by its name, at a place or without one, at a pitch.
    public static Action<string, Vector3?, float>? Player { get; set; }

    public static void PlaySFX(SoundKey? key, float pitch = 1) => Play(key, null, pitch);

    public static void PlaySFX(string name) => Play(name, null);

    public static void PlaySFXAtPosition(SoundKey? key, Vector3 position) => Play(key, position);

    public static void PlaySFXAtPosition(string name, Vector3 position) => Play(name, position);

    private static void Play(string? name, Vector3? position, float pitch = 1)
    {
        if (!string.IsNullOrEmpty(name))
            Player?.Invoke(name, position, pitch);
    }
}
