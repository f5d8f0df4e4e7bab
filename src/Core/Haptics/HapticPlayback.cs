/*
 * Turns named vibrations, presets and clips into pulses of strength, pitch and seconds for the
 * gamepad. Every route ends in PlayConstant, which alone checks the player's stored switch and the
 * IsSilent flag. Single pulses go there at once, while a clip runs as a routine that sends one
 * beat after another.
 */
namespace DefaultUtils;

/// Plays all vibrations, unless the player has switched them off.
public static class HapticPlayback
{
    private const string Switch = "Vibro";
    private const float PlainStrength = 0.5f;

    /// <summary>
    /// Stored as 1 or 0. A player who has never chosen gets the default of 1, so vibration starts
    /// switched on.
    /// </summary>
    public static bool Enabled
    {
        get => Preferences.Get(Switch, 1) != 0;
        set => Preferences.Set(Switch, value ? 1 : 0);
    }

    /// Whether there is a device that can be felt, such as a gamepad with motors.
    public static bool IsFelt => Outside.Haptics.IsFelt;

    /// Whether no vibration is played, because an ad on the screen has its own.
    public static bool IsSilent { get; set; }

    public static void Play(VibrateType type)
    {
        // A type without a length of its own, such as a combination of flags, yields 0 seconds and
        // plays nothing.
        if (SecondsOf(type) is > 0 and var seconds)
            PlayConstant(PlainStrength, 0, seconds);
    }

    /// Plays an even vibration. Amplitude and frequency go from 0 to 1.
    public static void PlayConstant(float amplitude, float frequency, float duration)
    {
        if (Enabled && !IsSilent)
            Outside.Haptics.Pulse(amplitude, frequency, duration);
    }

    public static void PlayPreset(HapticPresetType presetType) => PlayPreset(presetType, 1);

    public static void Play(HapticEffectPreset effectPreset, float amplitude = 1)
    {
        if (!effectPreset.IsEnabled)
            return;
        // A clip with at least one beat wins over the preset; an empty one falls back to it.
        if (effectPreset.HapticClip.Count > 0)
            Routines.Start(Play(effectPreset.HapticClip, amplitude));
        else
            PlayPreset(effectPreset.HapticPreset, amplitude);
    }

    /// <summary>
    /// Both switches are checked anew at each beat, so turning vibration off halfway mutes the rest
    /// while the routine still waits through it.
    /// </summary>
    private static Routine Play(IReadOnlyList<HapticBeat> clip, float amplitude)
    {
        foreach (var beat in clip)
        {
            PlayConstant(beat.Strength * amplitude, beat.Pitch, beat.Seconds);
            // Waits out the beat before the next one starts; otherwise all beats would be sent at
            // once.
            yield return Wait.RealSeconds(beat.Seconds);
        }
    }

    private static void PlayPreset(HapticPresetType type, float amplitude)
    {
        var (strength, pitch, seconds) = PulseOf(type);
        // None and unlisted values give a pulse of 0 seconds and stop here. Otherwise amplitude
        // scales the strength only: HeavyImpact at 0.5 plays at 0.8 * 0.5 = 0.4.
        if (seconds > 0)
            PlayConstant(strength * amplitude, pitch, seconds);
    }

    private static float SecondsOf(VibrateType type) =>
        type switch
        {
            VibrateType.Default => 0.25f,
            VibrateType.Peek => 0.01f,
            VibrateType.Pop => 0.02f,
            VibrateType.Cancelled => 0.1f,
            VibrateType.TryAgain => 0.2f,
            VibrateType.Failed => 0.3f,
            _ => 0,
        };

    private static (float Strength, float Pitch, float Seconds) PulseOf(HapticPresetType type) =>
        type switch
        {
            HapticPresetType.Selection => (0.2f, 0.8f, 0.02f),
            HapticPresetType.Success => (0.4f, 0.7f, 0.12f),
            HapticPresetType.Warning => (0.5f, 0.5f, 0.15f),
            HapticPresetType.Failure => (0.6f, 0.3f, 0.25f),
            HapticPresetType.LightImpact => (0.3f, 0.7f, 0.05f),
            HapticPresetType.MediumImpact => (0.5f, 0.5f, 0.08f),
            HapticPresetType.HeavyImpact => (0.8f, 0.3f, 0.12f),
            HapticPresetType.RigidImpact => (0.6f, 1, 0.04f),
            HapticPresetType.SoftImpact => (0.4f, 0.1f, 0.1f),
            HapticPresetType.CustomImpact1 => (0.3f, 0.6f, 0.06f),
            HapticPresetType.CustomImpact2 => (0.45f, 0.5f, 0.08f),
            HapticPresetType.CustomImpact3 => (0.6f, 0.4f, 0.1f),
            HapticPresetType.CustomImpact4 => (0.75f, 0.3f, 0.14f),
            HapticPresetType.CustomImpact5 => (0.9f, 0.2f, 0.18f),
            HapticPresetType.HardExplosion => (1, 0.1f, 0.5f),
            HapticPresetType.LightExplosion => (0.7f, 0.2f, 0.3f),
            _ => default,
        };
}
