namespace Korrin.Units.CoreUnit;

/// One way to land.
public sealed record FreeFallLandingConfig
{
    /// The ground below the feet, from which on it begins.
    public float HeightForLanding { get; init; } = 1;
    public AnimatorTriggerInfo? LandingAnimation { get; init; }

    /// Stays low afterwards.
    public bool IsCrouchOnComplete { get; init; }
    public float HorizontalSpeedScaler { get; init; } = 1;
    public float AnimationDurationScale { get; init; } = 1;
}
