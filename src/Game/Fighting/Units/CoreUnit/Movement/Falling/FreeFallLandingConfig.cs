namespace Korrin.Units.CoreUnit;

/// One way to land.
public sealed record FreeFallLandingConfig
{
    /// How far below the feet the ground is when it begins.
    public float HeightForLanding { get; init; } = 1;
    public AnimatorTriggerInfo? LandingAnimation { get; init; }

    /// Whether the unit stays low afterwards.
    public bool IsCrouchOnComplete { get; init; }
    public float HorizontalSpeedScaler { get; init; } = 1;
    public float AnimationDurationScale { get; init; } = 1;
}
