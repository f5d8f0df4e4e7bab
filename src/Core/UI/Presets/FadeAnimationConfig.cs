namespace DefaultUtils;

/// Fades from one opacity to another and back. Times are seconds.
public sealed record FadeAnimationConfig : LoopedAnimationConfig
{
    public float FadeDelay { get; init; }
    public float FadeDuration { get; init; }
    public float StartFadeValue { get; init; }
    public float MiddleDelay { get; init; }
    public float EndFadeValue { get; init; }
    public float EndDelay { get; init; }
}
