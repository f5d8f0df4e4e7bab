/*
 * Builds the machine of a unit that runs on walls and can slow its fall with a canopy. The canopy
 * opens only out of fall, while the button is held and the unit sinks fast enough. It closes at a
 * wall, on the ground, when falling ends or when the button is released. The button comes from the
 * skill model in the parachute settings and is fixed when the machine is built, while its state is
 * read at each check.
 */
namespace Korrin.Units.CoreUnit;

/// Runs on walls. While the button is held, it sinks under a canopy.
public sealed class RuvizuriMovementStateMachineFactory(IUnit unit, ICameraManager cameraManager, IInputManager inputManager)
    : BaseMovementStateMachineFactory(unit)
{
    /// Metres a second downwards from which on the canopy opens.
    private const float OpensFrom = 3;

    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var landingAtStart = new LandingOnInitializationMovementState(Unit, cameraManager);
        var landing = new FreeFallLandingMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var fall = new FreeFallMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var beginWallRun = new BeginWallRunningMovementState(Unit, cameraManager, settings.BeginWallRunSettings);
        var wallRun = new WallRunningMovementState(Unit, settings.WallRunningSettings, inputManager, cameraManager);
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, cameraManager, inputManager);
        var empty = new EmptyMovementState(Unit, cameraManager);
        var canopy = new ParachuteMovementState(Unit, settings.ParachuteSettings, cameraManager, inputManager);
        // Without a skill model the button is null. IsHeld is then false at each check, and the
        // canopy stays shut.
        var button = settings.ParachuteSettings.LiftForceSkillModel?.SkillFamily;

        var machine = new ThirdPersonMovementStateMachine();
        AddUsual(machine, cameraManager, landingAtStart, empty, ground);
        AddGettingUp(machine, cameraManager, ground);
        AddCrouch(machine, cameraManager, empty);
        machine.From(landingAtStart, (empty, () => !IsInitializing()));
        machine.From(
            empty,
            (fall, CanStartFalling),
            (landing, CanStartLanding),
            (ground, CanRunOnGround),
            (beginWallRun, IsWallRunningBegin),
            (wallRun, CanWallRunning)
        );
        machine.From(ground, (beginWallRun, IsWallRunningBegin), (fall, CanStartFalling));
        // Upwards is positive, so the speed must be below -3: at -2 the unit goes on falling, at
        // -4 the canopy opens. During a skill or reaction it does not open.
        machine.From(
            fall,
            (beginWallRun, IsWallRunningBegin),
            (canopy, () => IsHeld() && Unit.Body.Velocity.Y < -OpensFrom && !SkillOrReactionRunning()),
            (landing, CanStartLanding),
            (empty, CanExitFromFalling)
        );
        // The speed is not checked again here. Otherwise a canopy that brakes the unit to less
        // than 3 metres a second would close itself. After a release the unit must again sink
        // faster than that to reopen it.
        machine.From(
            canopy,
            (beginWallRun, IsWallRunningBegin),
            (ground, CanRunOnGround),
            (empty, CanExitFromFalling),
            (fall, () => !IsHeld())
        );
        machine.From(landing, (ground, CanRunOnGround), (empty, SkillOrReactionRunning), (fall, IsLandingFailed));
        machine.From(beginWallRun, (wallRun, CanWallRunning), (fall, CannotWallRun));
        machine.From(wallRun, (fall, IsOffWall), (ground, CanRunOnGround));
        machine.SetState(empty);
        return machine;

        // The null check must come first, because the button is passed on to the input. Units that
        // are not the player do not open a canopy.
        bool IsHeld() => button is not null && Unit.IsPlayer() && inputManager.States.GetActionState(button).State == ButtonState.Hold;
    }
}
