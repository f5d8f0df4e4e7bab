namespace Korrin.Visuals;

/// What a big moment does to the camera, to time and to the gamepad's motors.
public sealed class GameEffectPreset : Asset
{
    public bool SlowMotion { get; init; }
    public SlowMotionSettings SlowMotionConfig { get; init; } = new();
    public bool Shake { get; init; }
    public float ShakeIntence { get; init; }
    public HapticEffectPreset? HapticEffectPreset { get; init; }
}
