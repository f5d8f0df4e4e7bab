/*
 * Builds the machine of a unit that can hover in the air. It starts in initializing, which passes
 * at once to hover or empty, depending on whether the unit stands on the ground. Hover ends in a
 * stomp or, when a landing is forced, in a fall. A fall ends in the ordinary landing instead,
 * unless the unit can hover again first.
 */
namespace Korrin.Units.CoreUnit;

/// Hovers, and lands with a stomp.
public sealed class RidiVirMovementStateMachineFactory(
    IUnit unit,
    ICameraManager cameraManager,
    IInputManager inputManager,
    ISpeedWindService speedWindService,
    IEquipmentService equipmentService
) : BaseMovementStateMachineFactory(unit)
{
    public override IMovementStateMachine GetStateMachine(ThirdPersonMovementSettings settings)
    {
        var initializing = new InitializingMovementState(Unit, cameraManager);
        var landingAtStart = new LandingOnInitializationMovementState(Unit, cameraManager);
        var landing = new FreeFallLandingMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var fall = new FreeFallMovementState(Unit, settings.FreeFallSettings, cameraManager);
        var hover = new FloatInAirMovementState(
            Unit,
            settings.FloatInAirSettings,
            inputManager,
            cameraManager,
            speedWindService,
            equipmentService
        );
        var stomp = new VavoLandingMovementState(Unit, settings.IronLandingMovementStateSettings, settings.FreeFallSettings, cameraManager);
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, cameraManager, inputManager);
        var empty = new EmptyMovementState(Unit, cameraManager);

        var machine = new ThirdPersonMovementStateMachine();
        AddUsual(machine, cameraManager, landingAtStart, empty, ground);
        AddGettingUp(machine, cameraManager, ground);
        AddCrouch(machine, cameraManager, empty);
        machine.From(landingAtStart, (initializing, () => !IsInitializing()));
        // The second condition is always true, so it must stay last: it catches a unit on the
        // ground, and before the other it would keep hover from being chosen.
        machine.From(initializing, (hover, () => !IsGrounded), (empty, () => true));
        // Hover comes before fall, so a unit in the air with FloatInAir set does not drop first
        // when a skill ends.
        machine.From(empty, (hover, CanFloatInAir), (fall, CanStartFalling), (stomp, CanStartLanding), (ground, CanRunOnGround));
        machine.From(hover, (stomp, CanStartLanding), (fall, NeedForceLanding));
        machine.From(stomp, (ground, CanRunOnGround), (empty, SkillOrReactionRunning), (fall, IsLandingFailed));
        machine.From(landing, (ground, CanRunOnGround));
        machine.From(ground, (fall, CanStartFalling), (hover, CanFloatInAir));
        machine.From(fall, (landing, CanStartLanding), (empty, CanExitFromFalling), (hover, CanFloatInAir));
        machine.SetState(initializing);
        return machine;
    }

    /// <summary>
    /// NeedForceLanding sends hover into fall, and the same check here keeps fall from returning to
    /// hover at once. The unit goes on falling until the force ends or it lands.
    /// </summary>
    public bool CanFloatInAir() => State.FloatInAir && !IsGrounded && !NeedForceLanding();
}
