namespace DefaultUtils;

/// What all ready-made animations share.
public abstract record LoopedAnimationConfig
{
    public Ease Ease { get; init; }

    /// How often the animation plays; -1 stands for ever.
    public int Loop { get; init; } = Tween.Forever;
}
