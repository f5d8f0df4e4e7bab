/*
 * Builds the machine of a unit that sprints, perches and climbs. Climbing takes two steps:
 * beginClimb can be entered from empty, ground, sprint and fall, and it passes to climb once
 * CanClimb holds. Empty can also go straight to climb, so a skill used on the wall can end there.
 * Sprint and ground pass into each other, each with its own condition.
 */
namespace Korrin.Units.CoreUnit;

/// Sprints, perches, and climbs every wall.
public sealed class RurorMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager, IInputManager inputManager)
    : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var landingAtStart = new LandingOnInitializationMovementState(Unit, cameraManager);
        var empty = new EmptyMovementState(Unit, cameraManager);
        var perch = new SittingOnPillarMovementState(Unit, cameraManager, settings.OnPillarSettings);
        var landing = new FreeFallLandingMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var fall = new FreeFallMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, cameraManager, inputManager);
        var sprint = new GroundedAccelerationMovementState(
            Unit,
            settings.GroundedSettings,
            settings.GroundedAccelerationSettings,
            cameraManager
        );
        var beginClimb = new BeginClimbingMovementState(Unit, cameraManager, settings.BeginClimbSettings);
        var climb = new ClimbingMovementState(Unit, cameraManager, settings.ClimbSettings);

        var machine = new ThirdPersonMovementStateMachine();
        AddUsual(machine, cameraManager, landingAtStart, empty, ground);
        AddCrouch(machine, cameraManager, empty);
        machine.From(landingAtStart, (empty, () => !IsInitializing()));
        // The ways to the wall stand before fall, because a unit on a wall may also meet the
        // condition for falling. There is no way to sprint here: after a skill it is reached
        // through ground or landing.
        machine.From(
            empty,
            (climb, CanClimb),
            (beginClimb, CanBeginClimbing),
            (fall, CanStartFalling),
            (landing, CanStartLanding),
            (ground, CanRunOnGround),
            (perch, CanSit)
        );
        machine.From(perch, (ground, CanRunOnGround), (fall, IsOffPerch));
        // Sprint stands before ground, so a unit that meets both conditions keeps its pace on
        // touching down.
        machine.From(
            landing,
            (sprint, CanAccelerateOnGround),
            (ground, CanRunOnGround),
            (empty, SkillOrReactionRunning),
            (fall, IsLandingFailed)
        );
        machine.From(ground, (beginClimb, CanBeginClimbing), (sprint, CanAccelerateOnGround), (fall, CanStartFalling), (perch, CanSit));
        machine.From(sprint, (beginClimb, CanBeginClimbing), (ground, IsStoppedAfterAcceleration), (fall, CanStartFalling));
        machine.From(fall, (beginClimb, CanBeginClimbing), (landing, CanStartLanding), (empty, CanExitFromFalling));
        // Climbing is given up for a skill or reaction, or as soon as PrepareForClimbing is no
        // longer set.
        machine.From(beginClimb, (climb, CanClimb), (empty, SkillOrReactionRunning), (fall, () => !State.PrepareForClimbing));
        // The last way takes what the second leaves over. With Climbing off, a unit that can run
        // goes to ground, and any other falls. A skill or reaction comes first and ends the climb
        // even while Climbing is set.
        machine.From(climb, (empty, SkillOrReactionRunning), (ground, () => !Climbing && CanRunOnGround()), (fall, () => !Climbing));
        machine.SetState(empty);
        return machine;
    }
}
