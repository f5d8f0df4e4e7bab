/*
 * Builds the machine of a unit that runs, sprints and falls, with no states for walls or flight.
 * Empty is the start and the place to which skills and reactions return, and from there the unit
 * goes on to whichever state fits. Sprint is reached from empty, landing and ground, and it falls
 * back to ground when the acceleration has stopped.
 */
namespace Korrin.Units.CoreUnit;

/// Sprints, but does not run on walls, because he is heavy.
public sealed class VeziMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager, IInputManager inputManager)
    : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var landingAtStart = new LandingOnInitializationMovementState(Unit, cameraManager);
        var landing = new FreeFallLandingMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var fall = new FreeFallMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, cameraManager, inputManager);
        var sprint = new GroundedAccelerationMovementState(
            Unit,
            settings.GroundedSettings,
            settings.GroundedAccelerationSettings,
            cameraManager
        );
        var empty = new EmptyMovementState(Unit, cameraManager);

        var machine = new ThirdPersonMovementStateMachine();
        AddUsual(machine, cameraManager, landingAtStart, empty, ground);
        AddGettingUp(machine, cameraManager, ground);
        AddCrouch(machine, cameraManager, empty);
        machine.From(landingAtStart, (empty, () => !IsInitializing()));
        // Sprint stands before ground: if both conditions hold after a skill, the unit sprints on
        // without a step through ground.
        machine.From(empty, (fall, CanStartFalling), (landing, CanStartLanding), (sprint, CanAccelerateOnGround), (ground, CanRunOnGround));
        // SkillOrReactionRunning comes after the two ways to run, so a unit that can already move
        // leaves the landing by running. IsLandingFailed is the last resort and returns it to
        // fall.
        machine.From(
            landing,
            (sprint, CanAccelerateOnGround),
            (ground, CanRunOnGround),
            (empty, SkillOrReactionRunning),
            (fall, IsLandingFailed)
        );
        machine.From(ground, (fall, CanStartFalling), (sprint, CanAccelerateOnGround));
        // Falling is checked first, so a unit that sprints over an edge falls even if its
        // acceleration stops at the same moment.
        machine.From(sprint, (fall, CanStartFalling), (ground, IsStoppedAfterAcceleration));
        machine.From(fall, (landing, CanStartLanding), (empty, CanExitFromFalling));
        machine.SetState(empty);
        return machine;
    }
}
