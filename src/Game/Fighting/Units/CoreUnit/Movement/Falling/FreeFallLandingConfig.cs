namespace Korrin.Units.CoreUnit;

/// One kind of landing.
public sealed record FreeFallLandingConfig
{
    /// Metres between feet and ground at which the landing starts.
    public float HeightForLanding { get; init; } = 1;
    public AnimatorTriggerInfo? LandingAnimation { get; init; }

    /// Whether the unit stays crouched afterwards.
    public bool IsCrouchOnComplete { get; init; }
    public float HorizontalSpeedScaler { get; init; } = 1;
    public float AnimationDurationScale { get; init; } = 1;
}
