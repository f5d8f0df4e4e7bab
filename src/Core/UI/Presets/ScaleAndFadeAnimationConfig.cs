/*
 * Holds the settings for `TweenPresetUtility.StartLoopScalingAndFading`, which scales and fades
 * side by side and then resets both.
 */
namespace DefaultUtils;

/// Grows and fades, then jumps back. Times are seconds.
public sealed record ScaleAndFadeAnimationConfig : LoopedAnimationConfig
{
    public float StartDelay { get; init; }
    public float EndDelay { get; init; }
    public float ScaleDuration { get; init; }
    public Vector3 StartScale { get; init; }
    public Vector3 EndScale { get; init; }
    /// <summary>
    /// Counted from the moment the scaling begins, so it comes on top of `StartDelay`.
    /// </summary>
    public float FadeDelay { get; init; }
    public float FadeDuration { get; init; }
    public float StartFadeValue { get; init; }
    public float EndFadeValue { get; init; }
}
