namespace Korrin.Visuals;

/// What a hit does to the gamepad's motors and to time.
public sealed class ImpactEffectsSettings : Asset
{
    public HapticEffectSettings HapticEffectSettings { get; init; } = new();
    public SlowMotionSettings EnemyDeadSlowMotionSettings { get; init; } = new();

    /// Each foe that falls slows the game for a moment; when false, only the last one standing does.
    public bool SlowMotionOnEachKill { get; init; }
}
