/*
 * Builds the machine of a unit that runs on walls and sits on perches. Empty is the start and the
 * state for skills and reactions, and its row leads on to whatever the unit can do next. A wall
 * run goes through beginWallRun, which passes to wallRun or back to fall. Sitting has two states
 * with the same condition, CanSit: perch from empty and ground, lowLanding straight out of a
 * landing.
 */
namespace Korrin.Units.CoreUnit;

/// Swings, runs on walls and perches. It is also used for heroes without a state machine of their own.
public sealed class ZidavoMovementStateMachineFactory(
    IUnit unit,
    ICameraManager cameraManager,
    IInputManager inputManager,
    IGameFeaturesConfiguration gameFeaturesConfiguration
) : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var landingAtStart = new LandingOnInitializationMovementState(Unit, cameraManager);
        var landing = new FreeFallLandingMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var fall = new StriderFreeFallMovementState(Unit, settings.FreeFallSettings, cameraManager, gameFeaturesConfiguration);
        var beginWallRun = new BeginWallRunningMovementState(Unit, cameraManager, settings.BeginWallRunSettings);
        var wallRun = new WallRunningMovementState(Unit, settings.WallRunningSettings, inputManager, cameraManager);
        var perch = new SittingOnPillarMovementState(Unit, cameraManager, settings.OnPillarSettings);
        var lowLanding = new SittingCrouchMovementState(Unit, cameraManager);
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, cameraManager, inputManager);
        var empty = new EmptyMovementState(Unit, cameraManager);

        var machine = new ThirdPersonMovementStateMachine();
        AddUsual(machine, cameraManager, landingAtStart, empty, ground);
        AddCrouch(machine, cameraManager, empty);
        machine.From(landingAtStart, (empty, () => !IsInitializing()));
        // The order ranks the choices: a unit that can run does so before it sits, and falling
        // goes before both. The direct way to wallRun lets a skill end on the wall.
        machine.From(
            empty,
            (fall, CanStartFalling),
            (landing, CanStartLanding),
            (ground, CanRunOnGround),
            (perch, CanSit),
            (beginWallRun, IsWallRunningBegin),
            (wallRun, CanWallRunning)
        );
        machine.From(perch, (ground, CanRunOnGround), (fall, IsOffPerch));
        machine.From(lowLanding, (ground, CanRunOnGround), (fall, IsOffPerch));
        machine.From(ground, (beginWallRun, IsWallRunningBegin), (fall, CanStartFalling), (perch, CanSit));
        machine.From(fall, (beginWallRun, IsWallRunningBegin), (landing, CanStartLanding), (empty, CanExitFromFalling));
        // A unit that can run leaves the landing at once. Otherwise CanSit leads to lowLanding,
        // and this is the only row that does so.
        machine.From(landing, (ground, CanRunOnGround), (lowLanding, CanSit), (empty, SkillOrReactionRunning), (fall, IsLandingFailed));
        // If the run does not come about, CannotWallRun returns the unit to fall, so it does not
        // stay stuck at the wall.
        machine.From(beginWallRun, (wallRun, CanWallRunning), (fall, CannotWallRun));
        machine.From(wallRun, (fall, IsOffWall), (ground, CanRunOnGround));
        machine.SetState(empty);
        return machine;
    }
}
