/*
 * Drops the broom and takes off on entry, then flies and checks for a landing with each Move; Exit
 * ends the flight before it switches the animation tags.
 */
namespace Korrin.Units.CoreUnit;

/// A wizard's flight without a broom while the spell lasts.
public sealed class UnsupportedFlightMovementState(
    IUnit unit,
    FlightMovementSettings settings,
    ICameraManager cameraManager,
    IRotationInput rotationInput
) : AbstractFlightState(unit, settings, cameraManager, rotationInput)
{
    protected override float DeadZone => 0;

    public override void Enter()
    {
        // Equipment can be null; then there is no broom to put away.
        Unit.Equipment?.BroomSlot.Unequip();
        TakeOff();
        Apply(UnitAttributesUtility.InAir);
        Tell(FlightSettings.EnterAnimationTags);
    }

    public override void Exit()
    {
        EndFlight();
        Tell(FlightSettings.ExitAnimationTags);
    }

    protected override void Move(Vector2 moveDirection, Vector2 lookDirection, float speed)
    {
        Fly();
        LandWhenOnGround();
    }
}
