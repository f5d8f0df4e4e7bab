namespace DefaultUtils;

/// To a scale and back, then a pause. Times are seconds.
public sealed record ScaleAnimationConfig : LoopedAnimationConfig
{
    public float Delay { get; init; }
    public Vector3 Scale { get; init; }
    public float Duration { get; init; }
}
