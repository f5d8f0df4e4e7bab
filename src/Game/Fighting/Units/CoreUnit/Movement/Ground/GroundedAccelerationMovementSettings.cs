namespace Korrin.Units.CoreUnit;

/// A run that grows faster and turns wider. Speeds are metres a second, times seconds.
public sealed class GroundedAccelerationMovementSettings : Asset
{
    public float MaxSpeed { get; init; } = 12;

    /// Seconds from running to the top.
    public float AccelerationTime { get; init; } = 3;

    /// Seconds back to the speed that it had at first.
    public float FastAccelerationTime { get; init; } = 1;

    /// Seconds from the top to a stand.
    public float DeccelerationTime { get; init; } = 2;
    public float AngularSpeedSlowdown { get; init; } = 1;

    /// How fast the animator's speed changes, a second; below 0.6 it takes no notice and the run never grows.
    public float AnimationBlendSpeed { get; init; } = 2;

    /// How much slower it turns, over the share of the way from running to the top.
    public Curve AngularSpeedSlowdownCurve { get; init; } = Curve.Line(0, 0, 1, 1);
}
