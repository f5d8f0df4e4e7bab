namespace Korrin.Visuals;

/// What a hit does to the player's hands and to time.
public sealed class ImpactEffectsSettings : Asset
{
    public HapticEffectSettings HapticEffectSettings { get; init; } = new();
    public SlowMotionSettings EnemyDeadSlowMotionSettings { get; init; } = new();

    /// Else only for the last one standing.
    public bool SlowMotionOnEachKill { get; init; }
}
