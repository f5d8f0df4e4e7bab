namespace DefaultUtils;

/// What the gamepad's motors do for one event.
public sealed record HapticEffectPreset
{
    public bool IsEnabled { get; init; } = true;
    public HapticPresetType HapticPreset { get; init; } = HapticPresetType.None;
}
