namespace DefaultUtils;

/// Changes to a scale and back, then pauses. Times are seconds.
public sealed record ScaleAnimationConfig : LoopedAnimationConfig
{
    public float Delay { get; init; }
    public Vector3 Scale { get; init; }
    public float Duration { get; init; }
}
