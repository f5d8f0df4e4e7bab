/*
 * Builds the machine of a unit that hovers, flies for as long as it has a boost, and rides mounts.
 * It starts in initializing, which passes to hover in the air and to empty on the ground. The
 * conditions read the unit's state and attributes at each check, so a lost boost or a deselected
 * mount takes effect without a call from outside. Several conditions hide base methods of the same
 * name, and the tables here use the versions of this class.
 */
namespace Korrin.Units.CoreUnit;

/// Rides a broom and mounts, and flies without either for a while.
public sealed class WizardMovementStateMachineFactory(
    IUnit unit,
    ICameraManager cameraManager,
    IInputManager inputManager,
    IRotationInput rotationInput,
    ISpeedWindService speedWindService,
    IEquipmentService equipmentService,
    IMountFactory mountFactory
) : BaseMovementStateMachineFactory(unit)
{
    /// Attributes of a unit that is thrown or falls. It no longer rides its broom.
    private static readonly UnitAttribute[] ThrownAttributes =
    [
        UnitAttributesUtility.ThrownOff,
        UnitAttributesUtility.FlyingUp,
        UnitAttributesUtility.FlyingDown,
    ];

    public bool HasFlightBoost => Has(UnitAttributesUtility.FlightBoost);
    public bool IsMountSelected => State.HasSelectedMount;
    public bool IsMountDeselected => !State.HasSelectedMount;
    public bool IsControlledByJoystick => Has(UnitAttributesUtility.ControlledByJoystick);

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
        var flight = new UnsupportedFlightMovementState(Unit, settings.UnsupportedFlightSettings, cameraManager, rotationInput);
        var flightLanding = new FlightLandingMovementState(Unit, cameraManager, settings.FlightLandingSettings);
        var ground = new GroundedMovementState(Unit, settings.GroundedSettings, cameraManager, inputManager);
        var empty = new EmptyMovementState(Unit, cameraManager);
        var mounted = new MountedMovementState(Unit, cameraManager, mountFactory, speedWindService);

        var machine = new ThirdPersonMovementStateMachine();
        // CanLaunchEmpty is handed over explicitly because it hides the base method and does not
        // override it. Base code that calls the name itself would get the base version.
        AddUsual(machine, cameraManager, landingAtStart, empty, ground, CanLaunchEmpty);
        AddGettingUp(machine, cameraManager, ground);
        machine.From(landingAtStart, (initializing, () => !IsInitializing()));
        // The condition that is always true must stay last, or a unit in the air would never start
        // in hover.
        machine.From(initializing, (hover, () => !IsGrounded), (empty, () => true));
        machine.From(
            empty,
            (hover, CanFloatInAir),
            (fall, CanStartFalling),
            (flightLanding, CanStartLanding),
            (ground, CanRunOnGround),
            (flight, CanFlightUnsupportedly)
        );
        machine.From(hover, (flightLanding, CanStartLanding), (fall, NeedForceLanding), (flight, CanFlightUnsupportedly));
        // Flight ends when the boost is gone or a landing is forced. Fall has no way straight back
        // to flight, but it can lead to hover, which does.
        machine.From(flight, (fall, () => !CanFlightUnsupportedly()));
        machine.From(flightLanding, (ground, CanRunOnGround), (empty, SkillOrReactionRunning), (fall, IsLandingFailed));
        machine.From(landing, (ground, CanRunOnGround), (fall, IsLandingFailed));
        // Mounted is entered from ground alone. A mount selected in the air has to wait until the
        // unit is there, and falling, hovering and flying go first.
        machine.From(
            ground,
            (fall, CanStartFalling),
            (hover, CanFloatInAir),
            (flight, CanFlightUnsupportedly),
            (mounted, () => IsMountSelected)
        );
        machine.From(fall, (landing, CanStartLanding), (empty, CanExitFromFalling), (hover, CanFloatInAir));
        machine.From(mounted, (empty, () => IsMountDeselected));
        machine.SetState(initializing);
        return machine;
    }

    /// <summary>
    /// A thrown unit counts as forced to land. With FloatInAir still set it leaves hover for fall,
    /// and CanFloatInAir keeps it from returning until these attributes are gone.
    /// </summary>
    public new bool NeedForceLanding() => base.NeedForceLanding() || State.Attributes.HasAny(ThrownAttributes);

    public bool CanFloatInAir() => State.FloatInAir && !IsGrounded && !NeedForceLanding();

    /// <summary>
    /// IsGrounded is not asked here, unlike in CanFloatInAir, so a boost can lift the unit straight
    /// from the ground.
    /// </summary>
    public bool CanFlightUnsupportedly() => HasFlightBoost && !NeedForceLanding();

    /// Whether a skill controls the body. For a wizard reactions do not, and a wizard does not leave the mount to cast a spell.
    public new bool CanLaunchEmpty() => HasActiveSkills && CantMoveDuringSkill && !IsDead() && State.Mount is null;
}
