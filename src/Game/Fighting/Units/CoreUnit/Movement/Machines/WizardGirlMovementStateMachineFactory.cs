/*
 * Adapts the gliding machine to a glider that does not open by itself: an ordinary fall leads to
 * Fall, and flight needs IsGlidingInAir.
 */
namespace Korrin.Units.CoreUnit;

/// Glides on a kite with lift and drag, and does not run on walls.
public sealed class WizardGirlMovementStateMachineFactory(
    IUnit unit,
    ICameraManager cameraManager,
    IInputManager inputManager,
    IRotationInput rotationInput
) : GlidingMovementStateMachineFactory(unit, cameraManager, inputManager, rotationInput)
{
    protected override bool GlidesByItself => false;

    protected override AbstractMovementState MakeFlight(ThirdPersonMovementSettings settings) =>
        new GliderMovementState(Unit, settings.GliderSettings, CameraManager);

    /// <summary>
    /// An active skill postpones the landing, but the ways from Flight to Fall still apply.
    /// </summary>
    protected override bool LandsFromFlight() => IsLanding && !HasActiveSkills;

    /// <summary>
    /// Ground gets no way to BeginWallRun here. Those from Empty, Fall and Flight remain in the
    /// base table.
    /// </summary>
    protected override void LeaveGround(ThirdPersonMovementStateMachine machine, ThirdPersonMovementSettings settings)
    {
        machine.From(Landing, (Ground, CanRunOnGround), (Empty, SkillOrReactionRunning), (Fall, IsLandingFailed));
        machine.From(Ground, (Fall, CanStartFalling));
    }
}
