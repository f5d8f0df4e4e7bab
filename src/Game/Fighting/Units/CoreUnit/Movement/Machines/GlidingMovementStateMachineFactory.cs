/*
 * Builds the movement machine of units that can pass from a fall into a flight. GetStateMachine
 * creates the states, writes down the ways out of them and starts the machine in Empty. Derived
 * classes change the result through hooks: GlidesByItself picks where an ordinary fall leads,
 * MakeFlight supplies the flight state, and LandsFromFlight decides when it touches down.
 * LeaveGround adds the ways out of Landing and Ground, so it runs once the states exist. It finds
 * them in the properties, which each call of GetStateMachine fills anew.
 */
namespace Korrin.Units.CoreUnit;

/// Lets a fall change into a flight. Derived factories define how a hero leaves the ground and how a flight ends.
public abstract class GlidingMovementStateMachineFactory(
    IUnit unit,
    ICameraManager cameraManager,
    IInputManager inputManager,
    IRotationInput rotationInput
) : BaseMovementStateMachineFactory(unit)
{
    /// Horizontal metres a second. A slower jump does not become a flight.
    private const float OnTheSpot = 5;

    /// <summary>
    /// These states are null until GetStateMachine has created them. A derived class can use them
    /// in LeaveGround, but not in its constructor.
    /// </summary>
    protected FreeFallLandingMovementState Landing { get; private set; } = null!;
    protected FreeFallMovementState Fall { get; private set; } = null!;
    protected AbstractMovementState Flight { get; private set; } = null!;
    protected FlightLandingMovementState FlightLanding { get; private set; } = null!;
    protected BeginWallRunningMovementState BeginWallRun { get; private set; } = null!;
    protected GroundedMovementState Ground { get; private set; } = null!;
    protected EmptyMovementState Empty { get; private set; } = null!;
    protected ICameraManager CameraManager => cameraManager;

    /// Whether a jump or another skill that ends in the air leads into a flight automatically. A fall that has begun, for example from an
    /// edge, becomes a flight only when the player opens the wings.
    protected virtual bool GlidesByItself => true;

    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var landingAtStart = new LandingOnInitializationMovementState(Unit, cameraManager);
        Landing = new(Unit, settings.FreeFallSettings, cameraManager);
        Fall = new(Unit, settings.FreeFallSettings, cameraManager);
        // FlightLanding, BeginWallRun, Ground and Empty are not set yet at this point, so an
        // override of MakeFlight must not read them.
        Flight = MakeFlight(settings);
        FlightLanding = new(Unit, cameraManager, settings.FlightLandingSettings);
        BeginWallRun = new(Unit, cameraManager, settings.BeginWallRunSettings);
        var wallRun = new WallRunningMovementState(Unit, settings.WallRunningSettings, inputManager, cameraManager);
        Ground = new(Unit, settings.GroundedSettings, cameraManager, inputManager);
        Empty = new(Unit, cameraManager);
        var drop = GlidesByItself ? Flight : Fall;

        var machine = new ThirdPersonMovementStateMachine();
        AddUsual(machine, cameraManager, landingAtStart, Empty, Ground);
        AddGettingUp(machine, cameraManager, Ground);
        AddCrouch(machine, cameraManager, Empty);
        machine.From(landingAtStart, (drop, CanStartFalling), (Ground, CanRunOnGround), (Empty, () => !IsInitializing()));
        // ComesDownOnTheSpot contains CanStartFalling and must stand before the general way to
        // drop. Behind it, a hero that glides by itself would take off even after a hop on the
        // spot.
        machine.From(
            Empty,
            (Flight, IsGlidingInAir),
            (Fall, ComesDownOnTheSpot),
            (drop, CanStartFalling),
            (Landing, CanStartLanding),
            (FlightLanding, CanStartFlightLanding),
            (Ground, CanRunOnGround),
            (BeginWallRun, IsWallRunningBegin),
            (wallRun, CanWallRunning)
        );
        machine.From(
            Fall,
            (BeginWallRun, IsWallRunningBegin),
            (Flight, IsGlidingInAir),
            (Landing, CanStartLanding),
            (Empty, CanExitFromFalling)
        );
        machine.From(FlightLanding, (Ground, CanRunOnGround));
        machine.From(BeginWallRun, (wallRun, CanWallRunning), (Fall, CannotWallRun));
        // Both of the first two ways need IsOffWall, so the narrower one comes first. In the other
        // order a unit leaving the wall with GlidingInAir set would fall before it could fly.
        machine.From(wallRun, (Flight, () => IsOffWall() && State.GlidingInAir), (Fall, IsOffWall), (Ground, CanRunOnGround));
        machine.From(
            Flight,
            (BeginWallRun, IsWallRunningBegin),
            (FlightLanding, LandsFromFlight),
            (Fall, () => Has(UnitAttributesUtility.Falling)),
            (Fall, NeedForceLanding)
        );
        LeaveGround(machine, settings);
        machine.SetState(Empty);
        return machine;
    }

    /// <summary>
    /// For a low unit with the stick at rest, 4 metres a second sideways gives Fall. At exactly 5
    /// the check fails, and the row of Empty goes on to drop.
    /// </summary>
    private bool ComesDownOnTheSpot() =>
        CanStartFalling()
        && State.StickDirection.IsZero()
        && Unit.Body.HorizontalVelocity.Length() < OnTheSpot
        && AbstractFlightState.IsLow(Unit);

    protected virtual AbstractMovementState MakeFlight(ThirdPersonMovementSettings settings) =>
        new FlightMovementState(Unit, settings.FlightSettings, cameraManager, rotationInput);

    /// Whether the flight ends with a landing. Some heroes keep flying during a skill.
    protected virtual bool LandsFromFlight() => IsLanding;

    /// <summary>
    /// The main table has no rows for Landing and Ground, and an override replaces both of these.
    /// It has to write both again, or call the base method.
    /// </summary>
    protected virtual void LeaveGround(ThirdPersonMovementStateMachine machine, ThirdPersonMovementSettings settings)
    {
        machine.From(Landing, (Ground, CanRunOnGround), (Empty, SkillOrReactionRunning), (Fall, IsLandingFailed));
        machine.From(Ground, (BeginWallRun, IsWallRunningBegin), (Fall, CanStartFalling));
    }
}
