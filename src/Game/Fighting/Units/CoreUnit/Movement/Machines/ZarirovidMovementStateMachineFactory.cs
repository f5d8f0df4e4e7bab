/*
 * Adds a sprint to the gliding machine. The override writes the rows of Landing and Ground anew
 * and adds one for sprint, which the base class does not know.
 */
namespace Korrin.Units.CoreUnit;

/// Glides and sprints.
public sealed class ZarirovidMovementStateMachineFactory(
    IUnit unit,
    ICameraManager cameraManager,
    IInputManager inputManager,
    IRotationInput rotationInput
) : GlidingMovementStateMachineFactory(unit, cameraManager, inputManager, rotationInput)
{
    protected override void LeaveGround(ThirdPersonMovementStateMachine machine, ThirdPersonMovementSettings settings)
    {
        var sprint = new GroundedAccelerationMovementState(
            Unit,
            settings.GroundedSettings,
            settings.GroundedAccelerationSettings,
            CameraManager
        );
        // Sprint stands before Ground, so a unit that meets both conditions lands running at full
        // pace.
        machine.From(
            Landing,
            (sprint, CanAccelerateOnGround),
            (Ground, CanRunOnGround),
            (Empty, SkillOrReactionRunning),
            (Fall, IsLandingFailed)
        );
        // A wall comes first, so a run towards it is not lost to a sprint.
        machine.From(Ground, (BeginWallRun, IsWallRunningBegin), (sprint, CanAccelerateOnGround), (Fall, CanStartFalling));
        machine.From(sprint, (BeginWallRun, IsWallRunningBegin), (Ground, IsStoppedAfterAcceleration), (Fall, CanStartFalling));
    }
}
