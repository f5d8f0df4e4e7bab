/*
 * Tries out vibration through the static HapticPlayback. The order numbers put each button after
 * the values it uses: frequency, amplitude and duration before the constant one, and each type
 * before its own button.
 */
namespace Korrin.Cheats;

/// The gamepad's motors.
public sealed class HapticCheatOptions : ICheatOptions
{
    /// <summary>
    /// Computed at each read, so it can follow a gamepad being plugged in or out.
    /// </summary>
    [CheatOption(CheatCategory.Haptics, "Gamepad with motors", -1)]
    public string Motors => HapticPlayback.IsFelt ? "ready" : "none";

    [CheatOption(CheatCategory.Haptics, "Frequency", 0, Min = 0, Max = 1, Step = 0.1)]
    public float Frequency { get; set; } = 0.3f;

    [CheatOption(CheatCategory.Haptics, "Amplitude", 1, Min = 0, Max = 1, Step = 0.1)]
    public float Amplitude { get; set; } = 0.3f;

    /// Seconds.
    [CheatOption(CheatCategory.Haptics, "Duration", 2, Min = 0, Max = 10, Step = 0.5)]
    public float Duration { get; set; }

    [CheatOption(CheatCategory.Haptics, "ImpactPresetType", 4)]
    public HapticPresetType ImpactPresetType { get; set; }

    [CheatOption(CheatCategory.Haptics, "VibrateType", 6)]
    public VibrateType VibrateType { get; set; }

    /// <summary>
    /// Amplitude goes first here, although the options list frequency first. Both are floats, so
    /// the compiler would not notice a swap.
    /// </summary>
    [CheatOption(CheatCategory.Haptics, "Play Constant", 3)]
    public void PlayConstant() => HapticPlayback.PlayConstant(Amplitude, Frequency, Duration);

    [CheatOption(CheatCategory.Haptics, "Play Preset", 5)]
    public void PlayPreset() => HapticPlayback.PlayPreset(ImpactPresetType);

    [CheatOption(CheatCategory.Haptics, "Play Vibrate", 7)]
    public void PlayVibrate() => HapticPlayback.Play(VibrateType);
}
