namespace DefaultUtils;

/// What the player feels when something happens.
public sealed record HapticEffectPreset
{
    public bool IsEnabled { get; init; } = true;
    public HapticPresetType HapticPreset { get; init; } = HapticPresetType.None;
}
