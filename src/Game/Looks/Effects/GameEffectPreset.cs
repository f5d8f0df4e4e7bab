namespace Korrin.Visuals;

/// What a great moment does to camera, time and hands.
public sealed class GameEffectPreset : Asset
{
    public bool SlowMotion { get; init; }
    public SlowMotionSettings SlowMotionConfig { get; init; } = new();
    public bool Shake { get; init; }
    public float ShakeIntence { get; init; }
    public HapticEffectPreset? HapticEffectPreset { get; init; }
}
