namespace DefaultUtils;

/// Changes scale and colour together, and back. Times are seconds.
public sealed record ScaleAndChangeColorAnimationConfig : LoopedAnimationConfig
{
    public float Delay { get; init; }
    public Vector3 StartScale { get; init; }
    public Vector3 EndScale { get; init; }
    public Color StartColor { get; init; }
    public Color EndColor { get; init; }
    public float Duration { get; init; }
}
