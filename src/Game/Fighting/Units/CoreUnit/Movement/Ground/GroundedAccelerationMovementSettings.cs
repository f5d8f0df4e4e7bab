namespace Korrin.Units.CoreUnit;

/// A run that grows faster and turns wider. Speeds are metres a second, times seconds.
public sealed class GroundedAccelerationMovementSettings : Asset
{
    public float MaxSpeed { get; init; } = 12;

    /// From running to the top.
    public float AccelerationTime { get; init; } = 3;

    /// Back to the speed that it had at first.
    public float FastAccelerationTime { get; init; } = 1;

    /// From the top to a stand.
    public float DeccelerationTime { get; init; } = 2;
    public float AngularSpeedSlowdown { get; init; } = 1;

    /// Units a second; below 0.6 the animator takes no notice and the run never grows.
    public float AnimationBlendSpeed { get; init; } = 2;

    /// Over the share of the way from running to the top.
    public Curve AngularSpeedSlowdownCurve { get; init; } = Curve.Line(0, 0, 1, 1);
}
