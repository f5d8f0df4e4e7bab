namespace DefaultUtils;

/// Moves out and back. Positions are steps from where the widget stands, times are seconds.
public sealed record MoveAnimationConfig : LoopedAnimationConfig
{
    public Vector2 StartOffset { get; init; }
    public float StartDelay { get; init; }
    public float DurationToEndPosition { get; init; }
    public float DurationToStartPosition { get; init; }
    public Vector2 EndPosition { get; init; }
    public float EndDelay { get; init; }
}
