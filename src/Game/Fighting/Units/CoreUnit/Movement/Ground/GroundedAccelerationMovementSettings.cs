namespace Korrin.Units.CoreUnit;

/// A run that becomes faster, with wider turns. Speeds are in metres a second, times in seconds.
public sealed class GroundedAccelerationMovementSettings : Asset
{
    public float MaxSpeed { get; init; } = 12;

    /// Seconds from the run speed to the greatest speed.
    public float AccelerationTime { get; init; } = 3;

    /// Replaces AccelerationTime while the unit is slower than it was on entering the state.
    public float FastAccelerationTime { get; init; } = 1;

    /// Seconds from the greatest speed to standing.
    public float DeccelerationTime { get; init; } = 2;
    public float AngularSpeedSlowdown { get; init; } = 1;

    /// How fast the animator's speed changes in a second. Below 0.6 the animator ignores the changes, and the run never becomes faster.
    public float AnimationBlendSpeed { get; init; } = 2;

    /// The slowdown of turns over the share between run speed and greatest speed.
    public Curve AngularSpeedSlowdownCurve { get; init; } = Curve.Line(0, 0, 1, 1);
}
