namespace Korrin.Units.CoreUnit;

/// Runs on walls.
public sealed class RuvizuriMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager, IInputManager inputManager) : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var landingAtStart = new LandingOnInitializationMovementState(Unit, cameraManager);
        var landing = new FreeFallLandingMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var fall = new FreeFallMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var beginWallRun = new BeginWallRunningMovementState(Unit, cameraManager, settings.BeginWallRunSettings);
        var wallRun = new WallRunningMovementState(Unit, settings.WallRunningSettings, inputManager, cameraManager);
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, cameraManager, inputManager);
        var empty = new EmptyMovementState(Unit, cameraManager);

        var machine = new ThirdPersonMovementStateMachine();
        AddUsual(machine, empty, landingAtStart, new DeadMovementState(Unit, cameraManager), new CinematicMovementState(Unit, cameraManager), ground,
            new OnPillarClearMovementState(Unit, cameraManager), new CrouchMovementState(Unit, cameraManager));
        machine.From(landingAtStart, (empty, () => !IsInitializing()));
        machine.From(empty, (fall, CanStartFalling), (landing, CanStartLanding), (ground, CanRunOnGround), (beginWallRun, IsWallRunningBegin), (wallRun, CanWallRunning));
        machine.From(ground, (beginWallRun, IsWallRunningBegin), (fall, CanStartFalling));
        machine.From(fall, (beginWallRun, IsWallRunningBegin), (landing, CanStartLanding), (empty, CanExitFromFalling));
        machine.From(landing, (ground, CanRunOnGround), (empty, SkillOrReactionRunning), (fall, IsLandingFailed));
        machine.From(beginWallRun, (wallRun, CanWallRunning), (fall, CannotWallRun));
        machine.From(wallRun, (fall, CanStartFalling), (ground, CanRunOnGround));
        machine.SetState(empty);
        return machine;
    }
}
