/*
 * Gathers the settings objects of the movement states, so that one asset describes how a kind of
 * unit moves. Each property starts with an instance of its own, so a part that is not set falls
 * back to the defaults of its type instead of null.
 */
namespace Korrin.Units.CoreUnit;

/// The settings of all states that a kind of unit has. It needs only those of its own machine.
public sealed class ThirdPersonMovementSettings : Asset
{
    public GroundedMovementSettings GroundedSettings { get; init; } = new();
    public GroundedAccelerationMovementSettings GroundedAccelerationSettings { get; init; } = new();
    public FreeFallMoveStateSettings FreeFallSettings { get; init; } = new();
    public BeginClimbMoveStateSettings BeginClimbSettings { get; init; } = new();
    public ClimbMoveStateSettings ClimbSettings { get; init; } = new();
    public BeginWallRunningMovementStateSettings BeginWallRunSettings { get; init; } = new();
    public WallRunningMovementStateSettings WallRunningSettings { get; init; } = new();
    public SittingOnPillarStateSettings OnPillarSettings { get; init; } = new();
    public FloatInAirMovementStateSettings FloatInAirSettings { get; init; } = new();
    public GliderMoveStateSettings GliderSettings { get; init; } = new();
    public ParachuteMovementSettings ParachuteSettings { get; init; } = new();
    public FlightMovementSettings FlightSettings { get; init; } = new();
    /// <summary>
    /// Shares its type with FlightSettings but is a separate instance, so values set for one do not
    /// carry over to the other.
    /// </summary>
    public FlightMovementSettings UnsupportedFlightSettings { get; init; } = new();
    public FlightLandingMovementStateSettings FlightLandingSettings { get; init; } = new();
    public VavoLandingMovementStateSettings IronLandingMovementStateSettings { get; init; } = new();
}
