namespace Korrin.World;

/// Plays sound effects by name. Silent until somebody has them.
public static class GlobalAudioPlayer
{
    public static ISoundsManager? Manager { get; set; }

    public static void PlaySFX(string? sfxName)
    {
        if (!string.IsNullOrEmpty(sfxName)) Manager?.Play(sfxName);
    }

    public static void PlaySFXAtPosition(string? sfxName, Vector3 position)
    {
        if (!string.IsNullOrEmpty(sfxName)) Manager?.Play(sfxName, position);
    }

    public static void PlaySFX(SoundKey? sfx) => PlaySFX((string?)sfx);
    public static void PlaySFXAtPosition(SoundKey? sfx, Vector3 position) => PlaySFXAtPosition((string?)sfx, position);
}
