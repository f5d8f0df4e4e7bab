namespace Korrin.Units.CoreUnit;

/// The speeds in metres a second at which a landing becomes a stomp.
public sealed class VavoLandingMovementStateSettings : Asset
{
    public float MaxHorizontalVelocity { get; init; } = 8;
    public float MinVerticalVelocity { get; init; } = 5;
    public AnimatorTriggerInfo? LandingWithStomp { get; init; }
}
