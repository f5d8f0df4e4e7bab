namespace Korrin.Units.CoreUnit;

/// Glides on a kite, and takes to walls only from the air.
public sealed class WizardGirlMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager, IInputManager inputManager, IRotationInput rotationInput)
    : GlidingMovementStateMachineFactory(unit, cameraManager, inputManager, rotationInput)
{
    protected override void LeaveFlight(ThirdPersonMovementStateMachine machine) => LeaveFlightByFalling(machine);

    protected override void LeaveGround(ThirdPersonMovementStateMachine machine, ThirdPersonMovementSettings settings)
    {
        machine.From(Landing, (Ground, CanRunOnGround), (Empty, SkillOrReactionRunning), (Fall, IsLandingFailed));
        machine.From(Ground, (Fall, CanStartFalling));
    }
}
