namespace DefaultUtils;

/// Changes to a colour and back, then pauses. Times are seconds.
public sealed record ChangeColorAnimationConfig : LoopedAnimationConfig
{
    public float Delay { get; init; }
    public Color StartColor { get; init; }
    public Color EndColor { get; init; }
    public float Duration { get; init; }
}
