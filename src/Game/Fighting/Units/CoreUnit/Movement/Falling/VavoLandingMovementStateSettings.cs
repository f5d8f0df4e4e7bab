namespace Korrin.Units.CoreUnit;

/// When a landing becomes a stomp: metres a second.
public sealed class VavoLandingMovementStateSettings : Asset
{
    public float MaxHorizontalVelocity { get; init; } = 8;
    public float MinVerticalVelocity { get; init; } = 5;
    public AnimatorTriggerInfo? LandingWithStomp { get; init; }
}
