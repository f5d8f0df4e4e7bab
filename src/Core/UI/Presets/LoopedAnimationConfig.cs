namespace DefaultUtils;

/// What all ready-made animations share.
public abstract record LoopedAnimationConfig
{
    public Ease Ease { get; init; }

    /// How often; for ever when -1.
    public int Loop { get; init; } = Tween.Forever;
}
