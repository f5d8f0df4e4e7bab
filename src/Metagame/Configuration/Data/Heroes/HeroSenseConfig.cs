namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class HeroSenseConfig
{
    public bool IsVibrationEnabled { get; set; }
    public int HapticPresetType { get; set; } = 1;
}
