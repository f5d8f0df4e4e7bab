namespace DefaultUtils;

/// What the gamepad's motors do for one event.
public sealed record HapticEffectPreset
{
    public bool IsEnabled { get; init; } = true;
    public HapticPresetType HapticPreset { get; init; } = HapticPresetType.None;

    /// A vibration made by a designer, which is played instead of the preset.
    public IReadOnlyList<HapticBeat> HapticClip { get; init; } = [];
}

/// One part of a vibration. Without strength it is a pause.
public sealed record HapticBeat(float Seconds, float Strength = 0, float Pitch = 0);
