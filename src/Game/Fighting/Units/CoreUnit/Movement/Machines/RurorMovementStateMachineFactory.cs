namespace Korrin.Units.CoreUnit;

/// Sprints and perches.
public sealed class RurorMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager, IInputManager inputManager) : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var landingAtStart = new LandingOnInitializationMovementState(Unit, cameraManager);
        var empty = new EmptyMovementState(Unit, cameraManager);
        var perch = new SittingOnPillarMovementState(Unit, cameraManager, settings.OnPillarSettings);
        var landing = new FreeFallLandingMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var fall = new FreeFallMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, cameraManager, inputManager);
        var sprint = new GroundedAccelerationMovementState(Unit, settings.GroundedSettings, settings.GroundedAccelerationSettings, cameraManager);

        var machine = new ThirdPersonMovementStateMachine();
        AddUsual(machine, empty, landingAtStart, new DeadMovementState(Unit, cameraManager), new CinematicMovementState(Unit, cameraManager), ground,
            crouch: new CrouchMovementState(Unit, cameraManager));
        machine.From(landingAtStart, (empty, () => !IsInitializing()));
        machine.From(empty, (fall, CanStartFalling), (landing, CanStartLanding), (ground, CanRunOnGround), (perch, CanSit));
        machine.From(perch, (ground, CanRunOnGround), (fall, IsOffPerch));
        machine.From(landing, (sprint, CanAccelerateOnGround), (ground, CanRunOnGround), (empty, SkillOrReactionRunning), (fall, IsLandingFailed));
        machine.From(ground, (sprint, CanAccelerateOnGround), (fall, CanStartFalling), (perch, CanSit));
        machine.From(sprint, (ground, IsStoppedAfterAcceleration), (fall, CanStartFalling));
        machine.From(fall, (landing, CanStartLanding), (empty, CanExitFromFalling));
        machine.SetState(empty);
        return machine;
    }
}
